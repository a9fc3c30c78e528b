/**
 * Changes each colour by a matrix. The matrix is stored in rows but read as columns, so the colour stands on the
 * left of the product.
 */
export default `
in vec2 vUV;
in vec4 vColor;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform mat4 colorMat4;
uniform vec4 alphaMat4;

void main() {
  vec4 color = texture(uTexture, vUV) * vColor;
  if (color.a == 0.0) discard;
  color.rgb /= color.a;
  color = clamp(color * colorMat4 + alphaMat4, 0.0, 1.0);
  finalColor = vec4(color.rgb * color.a, color.a);
}`;
