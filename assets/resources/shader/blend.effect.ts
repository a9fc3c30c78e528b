/** The picture as it is, for materials with blend factors: they count on colours not multiplied with their alpha. */
export default `
in vec2 vUV;
in vec4 vColor;
out vec4 finalColor;
uniform sampler2D uTexture;

void main() {
  vec4 color = texture(uTexture, vUV) * vColor;
  finalColor = vec4(color.a == 0.0 ? vec3(0.0) : color.rgb / color.a, color.a);
}`;
