import { useEffect, useRef } from 'react';
import type { User } from '../../core/records/user';
import { useTranslate } from '../../core/slots/i18nSlot';
import { useObservableValue } from '../../core/slots/ObservableValue';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { Loader } from '../../toolkit/loader/Loader';
import { openPictureMenu } from './pictureMenu';
import { showPicture } from './showPicture';
import { choosePicture, uploadState } from './uploadPicture';

const SIZE = 100;

interface PictureFieldProps {
  user: User;
  isEditable: boolean;
}

/** Somebody's picture: others see it in full size, its owner can change it. */
export function PictureField({ user, isEditable }: PictureFieldProps) {
  const translate = useTranslate();
  const [isUploading] = useObservableValue(uploadState);
  const visit = useRef<AbortController>(undefined);
  useEffect(() => {
    visit.current = new AbortController();
    return () => visit.current?.abort();
  }, []);

  const picture = <LegacyUserPicture user={user} size={SIZE} />;
  const hasPicture = Boolean(user.profile?.avatar);
  const classes = ['input-group user-pic-wrapper', !hasPicture && 'no-avatar'].filter(Boolean).join(' ');
  const label = translate(isEditable ? 'profile.info.picture.change' : 'profile.avatar.action.show');
  if (!isEditable) {
    if (!user.avatar) return <div className={classes}>{picture}</div>;
    return (
      <button type="button" className={classes} aria-label={label} onClick={() => void showPicture(user)}>
        {picture}
      </button>
    );
  }
  const change = () => {
    const { signal } = visit.current as AbortController;
    if (hasPicture) openPictureMenu(signal);
    else choosePicture(signal);
  };
  return (
    <button
      type="button"
      className={`${classes} clickable has-actions${isUploading ? ' loading' : ''}`}
      title={label}
      aria-label={label}
      disabled={isUploading}
      onClick={change}
    >
      {picture}
      {isUploading && <Loader />}
      <span className="edit-link">{translate('profile.info.picture.edit')}</span>
    </button>
  );
}
