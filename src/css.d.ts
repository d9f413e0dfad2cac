/** The rules of a style sheet. */
declare module '*.css' {
  const source: string;
  export default source;
}
