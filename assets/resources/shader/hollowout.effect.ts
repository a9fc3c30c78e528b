/**
 * Draws a picture with a hole: a rectangle with round corners, whose sizes are shares of the node's width. The
 * hole's edge is soft on the inside.
 */
export default `
in vec2 vUV;
in vec2 vPlace;
in vec4 vColor;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform vec2 size;
uniform vec2 center;
uniform float width;
uniform float height;
uniform float round;
uniform float feather;

void main(void) {
  vec2 fromCorner = abs((vPlace - center) * size / size.x) - vec2(width, height) / 2.0 + round;
  float outside = length(max(fromCorner, 0.0)) + min(max(fromCorner.x, fromCorner.y), 0.0) - round;
  float edge = max(feather, 0.7 / size.x);
  finalColor = texture(uTexture, vUV) * vColor * clamp(1.0 + outside / edge, 0.0, 1.0);
}`;
