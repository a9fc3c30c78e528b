import {
  ExtensionType,
  type GLTextureUploader,
  type GlRenderingContext,
  type GlTexture,
  glUploadImageResource,
} from 'pixi.js';

type Image = Exclude<TexImageSource, VideoFrame>;

/**
 * Pixels that Chrome copies through a buffer it already has (512 KB). For more it requests memory each time, which
 * takes many times longer than the copying. Other browsers may copy the whole picture for each strip, so they get it
 * at once.
 */
const MOST = /Chrome\//.test(navigator.userAgent) ? 128 * 1024 : Infinity;

/**
 * Replaces PixiJS's upload of pictures: large ones are uploaded in strips, and a list of images, one below the other,
 * becomes a single texture.
 */
export const uploadInStrips: GLTextureUploader & { readonly extension: object } = {
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'image' },
  id: 'image',
  upload(source, texture, gl, version, ...rest) {
    const { pixelWidth: width, pixelHeight: height } = source;
    const resource = source.resource as Image | readonly Image[];
    const isBanded = Array.isArray(resource);
    const isWhole = source.resourceWidth === width && source.resourceHeight === height;
    if (!isBanded && (rest.length > 0 || !isWhole || width * height <= MOST)) {
      glUploadImageResource.upload(source, texture, gl, version, ...rest);
      return;
    }
    const { target, internalFormat, format, type } = texture;
    if (texture.width !== width || texture.height !== height)
      gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, null);
    let top = 0;
    for (const band of [resource].flat() as Image[]) {
      copy(band, texture, top, gl);
      top += band.height;
    }
    texture.width = width;
    texture.height = height;
  },
};

function copy(image: Image, { target, format, type }: GlTexture, top: number, gl: GlRenderingContext): void {
  const { width, height } = image;
  if (!('texStorage2D' in gl) || width * height <= MOST) {
    gl.texSubImage2D(target, 0, 0, top, format, type, image);
    return;
  }
  const most = Math.max(1, Math.floor(MOST / width));
  for (let skipped = 0; skipped < height; skipped += most) {
    const rows = Math.min(most, height - skipped);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, skipped);
    gl.texSubImage2D(target, 0, 0, top + skipped, width, rows, format, type, image);
  }
  gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
}
