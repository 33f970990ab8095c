/* The engine with all that it needs, so that it asks for no file of its own. */
import 'hugerte';
import 'hugerte/icons/default';
import 'hugerte/models/dom';
import 'hugerte/plugins/autoresize';
import 'hugerte/plugins/code';
import 'hugerte/plugins/lists';
import 'hugerte/plugins/table';
import 'hugerte/plugins/visualblocks';
import 'hugerte/skins/ui/oxide/content';
import 'hugerte/skins/ui/oxide/skin';
import 'hugerte/themes/silver';
import engine from 'hugerte';
import skin from './skin.css?inline';

const { Resource } = engine;
const engineSkin: string = Resource.get('ui/default/skin.css');
// It takes the looks of all that is in its box, also of what the client puts there.
const resets = '.tox :not(svg):not(rect)';
const clientSkin = engineSkin
  .replaceAll(resets, `${resets}:where(:not(.client-look *))`)
  .replace(/#006ce7|#0060ce|#0054b4/g, 'var(--accent-strong)')
  .replaceAll('#a6ccf7', 'color-mix(in srgb, var(--accent) 18%, transparent)')
  .replace(/fill: *(#222f3e|rgba\(34, *47, *62, *0?\.5\))/g, 'fill: var(--icon-colour, $1)')
  .replace(/font-family: *-apple-system[^;}]*/g, 'font-family: var(--font)');
Resource.add('ui/default/skin.css', clientSkin + skin);

export { engine };
