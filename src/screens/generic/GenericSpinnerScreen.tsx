import { memo } from 'react';
import { CenteringContainer } from '@/screens/appFrame/CenteringContainer';
import { Spinner } from '@/uikit/Spinner/Spinner';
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
