/*
 * Shows two kinds of suggestions under a text field: plain texts from a fixed list, and members
 * looked up by a function, of whom several can be chosen. Both start from an input that
 * createField puts into the box supplied by Built, and the autocomplete is then attached to that
 * input.
 */
import { MemberAutocomplete } from '../../chat/people/MemberAutocomplete';
import { memberLooks } from '../../chat/people/memberTypes';
import { domUtil } from '../../core/dom/domUtil';
import { Autocomplete } from '../../toolkit/autocomplete/Autocomplete';
import { Built } from '../Built';
import { Example } from '../Example';

export const title = 'Suggestions while typing';

const places = ['Kassel', 'Leipzig', 'Ostrava', 'Rotterdam', 'Göttingen'];
/**
 * The full name is also the id, which the member search below relies on. The last person is the
 * only one not enabled.
 */
const people = ['Ada Lindqvist', 'Erik Brandt', 'Maria Costa', 'Yusuf Kaya', 'Anna Becker', 'Jan Winter'].map(
  (name) => {
    const [firstName, lastName] = name.split(' ');
    return { id: name, firstName, lastName, enabled: name !== 'Jan Winter' };
  },
);

/**
 * The input gets a holder of its own inside the box, and its placeholder doubles as the accessible
 * name because there is no label.
 */
function createField(box: HTMLElement, placeholder: string): HTMLInputElement {
  const holder = domUtil.createEl('div', null, null, null, box);
  return domUtil.createEl('input', null, null, { placeholder, 'aria-label': placeholder }, holder);
}

export default function Suggestions() {
  return (
    <>
      <Example name="Texts, with one that is always offered">
        <Built
          make={(box) => {
            new Autocomplete(createField(box, 'Place'), {
              data: places,
              fixedItems: ['All places'],
              noResultsItems: 'places',
            });
          }}
        />
      </Example>
      <Example name="Members, of whom several can be chosen">
        <Built
          make={(box) => {
            const members = new MemberAutocomplete(createField(box, 'Colleague'), {
              types: ['colleagues'],
              typeMap: {
                colleagues: {
                  ...memberLooks.user,
                  // The added spaces make the term match only at the start of a word: "li" finds "
                  // ada lindqvist", "qvist" does not. An empty term matches everybody. Names are
                  // lower-cased here but the term is not, so it has to arrive in lower case.
                  fetch: async (term) => ({
                    data: people.filter(({ id }) => ` ${id.toLowerCase()}`.includes(` ${term}`)),
                  }),
                },
              },
              selected: { colleagues: people.slice(0, 2) },
            });
            // Puts the chosen members in front of the field, which createField has already added
            // to the box.
            box.prepend(members.selectedItemsEl);
          }}
        />
      </Example>
    </>
  );
}
