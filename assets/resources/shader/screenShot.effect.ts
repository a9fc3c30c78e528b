/** Draws a picture unchanged. */
export default `
in vec2 vUV;
in vec4 vColor;
out vec4 finalColor;
uniform sampler2D uTexture;

void main(void) {
  finalColor = texture(uTexture, vUV) * vColor;
}`;
