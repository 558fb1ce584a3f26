/** A style sheet as text: `import css from './a.css' with { loader: 'text' }`. */
declare module '*.css' {
  const text: string;
  export default text;
}
