/** Blurs a small picture: each pixel becomes the mean of points spread evenly over a disc. */
export default `
in vec2 vUV;
in vec4 vColor;
out vec4 finalColor;
uniform sampler2D uTexture;

// The radius of the disc, as shares of the picture of a screen that is as high as the design.
const vec2 REACH = vec2(4.0 / 288.0, 4.0 / 512.0);
const int COUNT = 16;
// The golden angle between two places keeps them out of a row.
const mat2 TURN = mat2(-0.7374, 0.6755, -0.6755, -0.7374);

void main(void) {
  vec4 sum = vec4(0.0);
  vec2 direction = vec2(1.0, 0.0);
  for (int i = 0; i < COUNT; i++) {
    direction = TURN * direction;
    sum += texture(uTexture, vUV + direction * sqrt((float(i) + 0.5) / float(COUNT)) * REACH);
  }
  finalColor = sum / float(COUNT) * vColor;
}`;
