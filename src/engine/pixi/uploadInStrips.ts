import { ExtensionType, type GLTextureUploader, glUploadImageResource } from 'pixi.js';

/**
 * So many pixels the browser copies through memory that it has at hand, 512 KB. For more it asks the system each time, and
 * that takes many times longer than the copying.
 */
const MOST = 128 * 1024;

/** Takes large pictures to the graphics card piece by piece, in place of PixiJS's own way. */
export const uploadInStrips: GLTextureUploader & { readonly extension: object } = {
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'image' },
  id: 'image',
  upload(source, texture, gl, version, ...rest) {
    const { pixelWidth: width, pixelHeight: height, resource } = source;
    const isWhole = source.resourceWidth === width && source.resourceHeight === height;
    if (!('texStorage2D' in gl) || rest.length > 0 || !isWhole || width * height <= MOST) {
      glUploadImageResource.upload(source, texture, gl, version, ...rest);
      return;
    }
    const { target, format, type } = texture;
    if (texture.width !== width || texture.height !== height)
      gl.texImage2D(target, 0, texture.internalFormat, width, height, 0, format, type, null);
    const most = Math.max(1, Math.floor(MOST / width));
    for (let top = 0; top < height; top += most) {
      const rows = Math.min(most, height - top);
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, top);
      gl.texSubImage2D(target, 0, 0, top, width, rows, format, type, resource as TexImageSource);
    }
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
    texture.width = width;
    texture.height = height;
  },
};
