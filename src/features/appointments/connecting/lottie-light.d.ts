/** The light build has no expression support, and so no `eval`. The package ships no types for its ES module. */
declare module 'lottie-web/build/player/esm/lottie_light.min.js' {
  export { default } from 'lottie-web';
}
