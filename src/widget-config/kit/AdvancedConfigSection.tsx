import { useFormikContext } from 'formik';
import { type ReactNode, useId } from 'react';
import styled from 'styled-components';
import { SvgIcons } from '../../toolkit/icons/svg/SvgIcons';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';

import { BaseConfigSection } from './ConfigLayout';

/** What the parts of a dialog's form know of each other. */
export interface FormStatus {
  /** Whether the section of further settings is open; "OK" opens it for an error. */
  isExpanded?: boolean;
}

const Header = styled.button`
  display: flex;
  align-items: center;
  gap: 0.5em;
  min-height: 44px;
  font-size: var(--text-m);
  font-weight: 600;
  cursor: pointer;

  svg {
    transition: rotate var(--motion) var(--ease);
  }

  &[aria-expanded='true'] svg {
    rotate: 180deg;
  }
`;

/** Further settings, which people open when they need them. */
export function AdvancedConfigSection({ children }: { children: ReactNode }) {
  const translate = useMessages();
  const { status, setStatus } = useFormikContext();
  const { isExpanded = false }: FormStatus = status ?? {};
  const id = useId();
  return (
    <BaseConfigSection>
      <Header
        type="button"
        aria-expanded={isExpanded}
        aria-controls={id}
        onClick={() => setStatus({ isExpanded: !isExpanded })}
      >
        <SvgIcons.Chevron aria-hidden />
        {translate('Advanced')}
      </Header>
      <div id={id} style={{ paddingTop: isExpanded ? '1em' : 0 }}>
        {isExpanded && children}
      </div>
    </BaseConfigSection>
  );
}
