/*
 * Brings together the editor's tools: the administration of posts, a calendar, a donut chart and
 * the import of a web page. The first is shown only if the session's branch has links, and
 * otherwise a hint to sign in takes its place.
 */
import { useState } from 'react';
import { authMgr } from '../../core/session/authMgr';
import { Calendar } from '../../editor/administration/Calendar';
import { DonutChart } from '../../editor/administration/DonutReach';
import { NewsImport } from '../../editor/administration/NewsImport';
import { Button } from '../../toolkit/buttons/Button';
import { Administration as Host } from '../administration/Administration';
import { Built } from '../Built';
import { Example } from '../Example';

export const title = 'Administration';

export default function Administration() {
  // Starts as the button's label and becomes the name of the imported source; a source without a
  // name leaves the label empty.
  const [imported, setImported] = useState('Import a web page');
  // The branch is read while rendering, so a later change of session shows only with the next
  // render.
  return (
    <>
      <Example name="Posts and their settings">
        {authMgr.getBranch()?.links ? (
          <Host />
        ) : (
          <p>Sign in as an editor at the same address to look after posts.</p>
        )}
      </Example>
      <Example name="A day for a post">
        <Built make={(parent) => new Calendar({ useMinDate: true, parent })} />
      </Example>
      <Example name="Parts of a whole">
        <DonutChart total={12} data={[{ value: 7, color: '#2a7de1' }]} />
      </Example>
      <Example name="A web page as a post">
        <Button
          text={imported}
          onClick={() => new NewsImport(({ source }) => setImported(source.name ?? ''))}
        />
      </Example>
    </>
  );
}
