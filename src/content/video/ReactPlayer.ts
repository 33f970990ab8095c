import imported from 'react-player';

/** The player component. Some bundlers hand over the whole module in place of its default export. */
export const ReactPlayer = 'default' in imported ? (imported.default as typeof imported) : imported;
