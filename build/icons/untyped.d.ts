/**
 * Tells the compiler about the parts of these packages that the font's code uses, and about the
 * tables that the build makes. Another function of a package has to be declared here before it can
 * be called.
 */
declare module 'pathkit-wasm/bin/pathkit.js' {
  /** An outline; its operations change it and return it. */
  export interface Path {
    /**
     * The matrix goes row by row: the third number moves x and the sixth moves y.
     */
    transform(...matrix: [number, number, number, number, number, number, number, number, number]): Path;
    stroke(line: { width: number; cap: unknown; join: unknown }): Path;
    op(other: Path, operation: unknown): Path;
    addPath(other: Path): Path;
    copy(): Path;
    toSVGString(): string;
  }
  export interface PathKit {
    FromSVGString(d: string): Path;
    /**
     * The constants are `unknown` because they are only handed back to PathKit.
     */
    StrokeCap: Record<'ROUND', unknown>;
    StrokeJoin: Record<'ROUND', unknown>;
    PathOp: Record<'UNION', unknown>;
  }
  export default function load(options: { wasmBinary: Uint8Array }): Promise<PathKit>;
}

declare module 'svg2ttf' {
  // The bytes are in `buffer`, while the converters below return them directly.
  export default function svg2ttf(svgFont: string, options: { ts: number }): { buffer: Uint8Array };
}

declare module 'ttf2eot' {
  export default function ttf2eot(ttf: Uint8Array): Uint8Array;
}

declare module 'ttf2woff' {
  export default function ttf2woff(ttf: Uint8Array): Uint8Array;
}

declare module 'wawoff2' {
  export function compress(ttf: Uint8Array): Promise<Uint8Array>;
}

/** Made by `iconFont.ts`, like the font files beside it; Vite declares the types of those. */
declare module 'icon-font/characters.json' {
  // The type is imported inline, for an import at the top would make this file a module and its
  // declarations mere additions to existing ones.
  const characters: Record<import('./glyphs.ts').IconName, string>;
  export default characters;
}

declare module 'icon-font/choices.json' {
  const choices: Record<string, string>;
  export default choices;
}
