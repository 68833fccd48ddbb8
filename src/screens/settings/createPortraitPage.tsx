import type { ComponentType } from 'react';
import { PortraitNav, type PortraitNavProps } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';

/** A page of the settings as a screen of its own, under a header that leads back. */
export const createPortraitPage = (Page: ComponentType, header: PortraitNavProps) => () => (
  <SafeAreaWrapper>
    <PortraitNav {...header} />
    <Page />
  </SafeAreaWrapper>
);
