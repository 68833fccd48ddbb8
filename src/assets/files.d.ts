/** Bundled files are numbers, by which the platform finds them. */
declare module '*.wav' {
  const asset: number;
  export default asset;
}

declare module '*.ttf' {
  const asset: number;
  export default asset;
}

declare module '*.woff2' {
  const asset: number;
  export default asset;
}

declare module '*.png' {
  const asset: number;
  export default asset;
}

/** Tells by that number where the file lies. */
declare module '@react-native/assets-registry/registry' {
  export const getAssetByID: (asset: number) => { httpServerLocation: string; name: string; type: string };
}
