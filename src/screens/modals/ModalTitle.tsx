import { Text } from '@/uikit/Text/Text';
import type { ModalTitleProps } from './ModalProps';

interface Props extends ModalTitleProps {
  /** Set if there is no close button beside the title. */
  isCentred?: boolean;
}

export const ModalTitle = ({ renderTitle, titleIntlId, title, isCentred }: Props) => {
  if (renderTitle) return renderTitle();
  if (!titleIntlId && !title) return null;
  return (
    <Text
      type="HeadingS"
      testID={$tid.components.Modal.title}
      intlId={titleIntlId}
      style={isCentred && { textAlign: 'center' }}
    >
      {title}
    </Text>
  );
};
