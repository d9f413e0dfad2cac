/** A drawing's source text. */
declare module '*.svg' {
  const source: string;
  export default source;
}
