import type { Plugin } from 'vite';

/** The import of a style sheet that nobody needs a name for. */
const ownSheet = /^import (['"])(\.[^'"]+\.css)\1;$/gm;

/**
 * Puts the style sheets of these folders into the scripts that need them, for pages that most people don't open with
 * the client. All other sheets are one file, which every start loads.
 */
export function stylesOnDemand(...folders: string[]): Plugin {
  const isMeant = new RegExp(`/src/(${folders.join('|')})/.+\\.tsx?$`);
  return {
    name: 'styles-on-demand',
    apply: 'build',
    enforce: 'pre',
    transform(code, id) {
      if (!isMeant.test(id)) return null;
      const sheets: string[] = [];
      const changed = code.replace(ownSheet, (_, quote, file) => {
        sheets.push(`sheet${sheets.length}`);
        return `import ${sheets.at(-1)} from ${quote}${file}?inline${quote};`;
      });
      if (sheets.length === 0) return null;
      const adding = "import { addStyles } from '/src/core/dom/addStyles.ts';";
      return { code: `${adding}${changed}\naddStyles(${sheets.join(', ')});`, map: null };
    },
  };
}
