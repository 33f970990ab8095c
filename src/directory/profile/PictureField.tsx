/*
 * Shows a person's picture in one of three forms: plain, as a button that opens it large, or as
 * the owner's button for changing it. A running upload comes from a shared observable, so the
 * field shows the loader even if the upload was begun from the menu or before this field was
 * mounted. The field's own abort controller stands for the visit: its signal goes along with
 * whatever a click starts, and unmounting aborts it.
 */
import { useEffect, useRef } from 'react';
import type { User } from '../../core/records/user';
import { useTranslate } from '../../core/slots/i18nSlot';
import { useObservableValue } from '../../core/slots/ObservableValue';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { Loader } from '../../toolkit/loader/Loader';
import { EndUploadButton } from '../../toolkit/upload/EndUploadButton';
import { openPictureMenu } from './pictureMenu';
import { showPicture } from './showPicture';
import { choosePicture, runningUpload } from './uploadPicture';

const SIZE = 100;

interface PictureFieldProps {
  user: User;
  isEditable: boolean;
}

/** Somebody's picture: others see it in full size, its owner can change it. */
export function PictureField({ user, isEditable }: PictureFieldProps) {
  const translate = useTranslate();
  const [upload] = useObservableValue(runningUpload);
  const visit = useRef<AbortController>(undefined);
  useEffect(() => {
    // Made in the effect and not while rendering, so that mounting again after a cleanup gets a
    // fresh controller and not one that is already aborted.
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
  const invitation = <span className="edit-link">{translate('profile.info.picture.edit')}</span>;
  // While an upload runs, the wrapper is a plain block: the button that ends the upload can't
  // stand inside another button, and a click on the picture can't start a second choice.
  if (upload) {
    return (
      <div className={`${classes} loading`}>
        {picture}
        <Loader />
        <EndUploadButton onClick={() => upload.abort()} />
        {invitation}
      </div>
    );
  }
  const change = () => {
    // The cast holds because the effect has filled the ref before anybody can click.
    const { signal } = visit.current as AbortController;
    if (hasPicture) openPictureMenu(signal);
    else choosePicture(signal);
  };
  return (
    <button
      type="button"
      className={`${classes} clickable has-actions`}
      title={label}
      aria-label={label}
      onClick={change}
    >
      {picture}
      {invitation}
    </button>
  );
}
