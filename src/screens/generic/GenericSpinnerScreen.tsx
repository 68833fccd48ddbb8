import { memo } from 'react';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { CenteringContainer } from './CenteringContainer';
import { PortraitNav, type PortraitNavProps } from './PortraitNav';
import { SafeAreaWrapper } from './SafeAreaWrapper';

interface Props {
  navProps: PortraitNavProps;
  spinnerSize?: number;
}

/** A whole screen that waits for its content. */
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
