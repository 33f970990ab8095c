/** The part of the library that holds its settings; loading all of it would slow down every file of tests. */
declare module '@testing-library/dom/dist/config' {
  export { configure } from '@testing-library/dom';
}
