import { memo } from 'react';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { CenteringContainer } from './CenteringContainer';
import { PortraitNav, type PortraitNavProps } from './PortraitNav';
import { SafeAreaWrapper } from './SafeAreaWrapper';

interface Props {
  navProps: PortraitNavProps;
  spinnerSize?: number;
}

/** A full screen with a header and a spinner, while the content is loading. */
export const GenericSpinnerScreen = memo(function GenericSpinnerScreen({ navProps, spinnerSize }: Props) {
  return (
    <SafeAreaWrapper>
      <PortraitNav {...navProps} />
      <CenteringContainer>
        <Spinner size={spinnerSize} />
      </CenteringContainer>
    </SafeAreaWrapper>
  );
});
