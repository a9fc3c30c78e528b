// In Node, the package's main file is empty, so the code imports this one.
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export * from 'maxrects-packer';
}
