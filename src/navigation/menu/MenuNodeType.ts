/** What a menu entry is: a rule, a folder, an installation of a plugin, or one of the client's own pages. */
export const MenuNodeType = {
  DIVIDER: 'divider',
  FOLDER: 'folder',
  INSTALLATION: 'installation',
  OTHER: 'internal-page',
} as const;
