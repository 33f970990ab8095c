import { useRef } from 'react';
import styled from 'styled-components';
import { ModalDialog } from '../../toolkit/dialog/ModalDialog';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import type { CropArea } from '../../toolkit/viewers/crop/CropArea';
import { ImageCropper } from '../../toolkit/viewers/crop/ImageCropper';
import { BaseActionButton, BaseConfigFooter, BaseConfigWrapper, isNarrow } from './ConfigLayout';

const Frame = styled(BaseConfigWrapper)`
  display: flex;
  flex-direction: column;
  width: 70vw;
  height: 70vh;

  ${isNarrow} {
    width: 100vw;
  }
`;

interface CropModalProps {
  fileUrl: string;
  /** The part to begin with. */
  cropInfo?: CropArea | null;
  /** Width by height. */
  aspectRatio: number;
  /** Gets the chosen part, in pixels of the picture. */
  onSave: (area: CropArea) => void;
  /** Called after the dialog has closed, whichever way; its owner then removes it. */
  onAfterClose: () => void;
}

/** Asks for the part of a picture that shows. It is open for as long as it is drawn. */
export function CropModal({ fileUrl, cropInfo, aspectRatio, onSave, onAfterClose }: CropModalProps) {
  const translate = useMessages();
  const area = useRef<CropArea>(undefined);
  return (
    <ModalDialog
      ariaLabel={translate('Choose what shows of the picture')}
      onAfterClose={onAfterClose}
      render={(close) => (
        <Frame>
          <ImageCropper
            fileUrl={fileUrl}
            aspect={aspectRatio}
            cropInfo={cropInfo ?? undefined}
            zoomSpeed={0.2}
            onCrop={(next) => {
              area.current = next;
            }}
          />
          <BaseConfigFooter>
            <BaseActionButton type="button" onClick={close}>
              {translate('Cancel')}
            </BaseActionButton>
            <BaseActionButton
              type="button"
              $primary
              onClick={() => {
                // The picture may still be on its way.
                if (!area.current) return;
                onSave(area.current);
                close();
              }}
            >
              {translate('OK')}
            </BaseActionButton>
          </BaseConfigFooter>
        </Frame>
      )}
    />
  );
}
