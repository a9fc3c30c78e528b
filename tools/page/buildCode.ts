import { basename } from 'node:path';
import { build, type Plugin, type Rolldown } from 'vite';
import { dropLeftovers } from '../files/dropLeftovers';
import { replaceFile } from '../files/replaceFile';
import { noteFiles } from '../load.mjs';
import { charactersOf } from './letters';
import type { Made } from './Steps';

const CODE = 'code';

/** The codec's package would start a machine for numbers of 64 bits, which the game has as plain ones. */
const withoutLong: Plugin = {
  name: 'without-long',
  enforce: 'pre',
  resolveId: (name) => (name === 'long' ? '\0long' : null),
  load: (name) => (name === '\0long' ? 'export default null;' : null),
};

const SEARCH = 'var Buffer = util.global.Buffer;';

/**
 * The codec's package looks for Node's buffers by an error that it catches. The browser reads all code anew to tell where
 * an error comes from, and a slow phone stands still for a quarter of a second.
 */
function withoutBuffer(): Plugin {
  let isFound = false;
  return {
    name: 'without-buffer',
    transform(code, id) {
      if (!id.endsWith('/protobufjs/src/util/minimal.js') || !code.includes(SEARCH)) return null;
      isFound = true;
      return { code: code.replace(SEARCH, '$& if (!Buffer) return null;'), map: null };
    },
    buildEnd(error) {
      if (!error && !isFound)
        this.error('protobufjs looks for buffers in another way now: see withoutBuffer');
    },
  };
}

export interface PageCode {
  /** All characters of the code that runs before the login has succeeded. */
  readonly launchTexts: string;
  readonly document: string;
}

/** Writes the page's code into a folder, with hashed names. The document that names it is for the caller to write. */
export async function buildCode(folder: string): Promise<Made<PageCode>> {
  const files = new Set(['index.html', 'tools/page/buildCode.ts']);
  const { output } = (await build({
    logLevel: 'silent',
    base: './', // the page may lie in any folder
    plugins: [withoutLong, withoutBuffer(), noteFiles(files)],
    build: {
      write: false,
      assetsDir: CODE,
      target: ['chrome100', 'safari16'], // for older ones each private field would become a slow look-up
      sourcemap: true,
      reportCompressedSize: false,
    },
  })) as Rolldown.RolldownOutput;
  const written: string[] = [];
  let document = '';
  for (const file of output) {
    const content = file.type === 'chunk' ? file.code : file.source;
    if (file.fileName === 'index.html') {
      document = content.toString();
      continue;
    }
    const place = `${folder}/${file.fileName}`;
    replaceFile(place, content);
    written.push(place);
  }
  const names = new Set(written.map((file) => basename(file)));
  dropLeftovers(`${folder}/${CODE}`, names, 'build/cache/leftCode.json');
  return { files: [...files], written, result: { document, launchTexts: charactersOf(launchCode(output)) } };
}

/** The entry, and what it cannot start without. */
function launchCode(output: Rolldown.RolldownOutput['output']): string {
  const chunks = new Map(output.flatMap((file) => (file.type === 'chunk' ? [[file.fileName, file]] : [])));
  const wanted = new Set([...chunks.values()].filter((chunk) => chunk.isEntry));
  for (const chunk of wanted) for (const name of chunk.imports) wanted.add(chunks.get(name)!);
  return [...wanted].map((chunk) => chunk.code).join('');
}
