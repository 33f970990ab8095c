import { useState } from 'react';
import styled from 'styled-components';
import { api } from '../../core/api/api';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { useTranslate } from '../../core/slots/i18nSlot';
import { AppStore } from '../../core/store/AppStore';
import { postUpdateAcknowledgement } from '../../core/store/postSlice';
import { wait } from '../../core/util/common';
import { Icon } from '../../toolkit/icons/Icon';
import { Loader } from '../../toolkit/loader/Loader';
import type { PostEntity } from '../post/PostEntity';
import { useAction } from '../post/useAction';

const StyledAcknowledgeButton = styled.button`
  display: flex;
  gap: var(--space-2);
  align-items: center;
  justify-content: center;
  width: 100%;
  min-height: 48px;
  margin: var(--space-5) 0;
  border-radius: var(--radius-m);
  background: var(--accent-strong);
  color: #ffffff;
  font-weight: 600;

  &:disabled {
    background: var(--success);
  }

  .loader-wrapper {
    position: relative;
    inset: 0;
    width: 1.25em;
  }
`;

const spinner = { radius: 2, length: 3, lines: 9 };

/** Lets the reader confirm that they have read the post; it goes once that is done. */
export function AcknowledgeButton({ post }: { post: PostEntity }) {
  const translate = useTranslate();
  const [hidden, setHidden] = useState(post.isAcknowledged);
  const [loading, acknowledge] = useAction(async () => {
    const answer = await api.acknowledgePost(post.id);
    // An empty error gives the general text.
    if (!answer?.isAcknowledged) throw {};
    AppStore.dispatch(postUpdateAcknowledgement(post.id, answer));
    void wait(1000).then(() => setHidden(true));
  });
  if (appEnvironment.isPublic || !post.canAcknowledge || hidden) return null;
  return (
    <StyledAcknowledgeButton
      type="button"
      className="action-acknowledge"
      disabled={loading || post.isAcknowledged}
      onClick={acknowledge}
    >
      {loading ? <Loader spinOptions={spinner} /> : <Icon name="checkmark" />}
      {translate(post.isAcknowledged ? 'post.acknowledge.done' : 'post.acknowledge.action')}
    </StyledAcknowledgeButton>
  );
}
