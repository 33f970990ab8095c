/*
 * Lets the user choose a picture, uploads it and hands its address with a first crop to the
 * caller. While the upload runs, a spinner with a cancel button replaces the drop zone; after a
 * failure the zone is back with an error below. The upload hook holds the state and calls back
 * only when the picture has also been measured.
 */
import type { ComponentProps } from 'react';
import styled from 'styled-components';
import { IconButton } from '../../../toolkit/icons/IconButton';
import { preloadImgProm } from '../../../toolkit/images/preloadImages';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { FormErrorText } from '../../../toolkit/theme/FormErrorText';
import type { CropArea } from '../../../toolkit/viewers/crop/CropArea';
import { DropZone } from '../../kit/DropZone';
import { getCropInfo } from '../../kit/getCropInfo';
import { LoadingSpinner } from '../../kit/LoadingSpinner';
import { useUpload } from './useUpload';

export interface Picture {
  address: string;
  /** The part that shows. */
  cropInfo: CropArea;
}

const Progress = styled.div`
  display: flex;
  align-items: center;
  justify-content: center;
  gap: var(--space-2);
  box-sizing: border-box;
  width: 100%;
  border: 1px solid var(--line);
  border-radius: var(--radius-m);
`;

interface PictureDropZoneProps extends Omit<ComponentProps<typeof DropZone>, 'onFiles'> {
  /** Width by height of the part that shows. */
  aspectRatio: number;
  /** Gets the stored picture, with the largest such part from its middle. */
  onPicture: (picture: Picture) => void;
}

/** Takes a picture and stores it. */
export function PictureDropZone({ aspectRatio, onPicture, ...zone }: PictureDropZoneProps) {
  const translate = useMessages();
  const { status, refusal, upload, cancel } = useUpload();
  // Runs as part of the upload, so "OK" waits for it too, and a picture that can't be loaded
  // counts as a failed upload. The natural size is that of the image itself, whatever size it is
  // shown at.
  const measure = async (address: string): Promise<Picture> => {
    const { naturalWidth: width, naturalHeight: height } = await preloadImgProm(address);
    return { address, cropInfo: getCropInfo({ width, height }, aspectRatio) };
  };
  // Takes the zone's height, or 125 without one, to keep the layout from jumping.
  if (status === 'running') {
    return (
      <Progress style={{ height: zone.height ?? 125 }}>
        <LoadingSpinner />
        <IconButton type="button" name="cancel" label={translate('Cancel the upload')} onClick={cancel} />
      </Progress>
    );
  }
  // Only the first file is used. A refused file shows its own reason, other failures the general
  // text; a cancelled upload has no status and so shows no error.
  return (
    <div>
      <DropZone onlyImages {...zone} onFiles={([file]) => upload(file, measure, onPicture)} />
      {status === 'failed' && (
        <FormErrorText role="alert">{refusal ?? translate('The image could not be uploaded')}</FormErrorText>
      )}
    </div>
  );
}
