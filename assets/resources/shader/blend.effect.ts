/**
 * Draws a picture unchanged, for materials with blend factors, which expect colours that are not multiplied with
 * alpha.
 */
export default `
in vec2 vUV;
in vec4 vColor;
out vec4 finalColor;
uniform sampler2D uTexture;

void main() {
  vec4 color = texture(uTexture, vUV) * vColor;
  finalColor = vec4(color.a == 0.0 ? vec3(0.0) : color.rgb / color.a, color.a);
}`;
