import { Text } from '@/uikit/Text/Text';
import type { ModalTitleProps } from './ModalProps';

export const ModalTitle = ({ renderTitle, titleIntlId, title }: ModalTitleProps) => {
  if (renderTitle) return renderTitle();
  if (!titleIntlId && !title) return null;
  return (
    <Text type="HeadingS" testID={$tid.components.Modal.title} intlId={titleIntlId}>
      {title}
    </Text>
  );
};
