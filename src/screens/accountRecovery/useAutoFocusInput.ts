import { type ParamListBase, useFocusEffect, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { type RefObject, useCallback } from 'react';

const DELAY_IN_MS = 300;

/**
 * Gives an input the focus shortly after its screen has come to rest, each time that it comes to the front. A browser moves no
 * screens and reports no transition: there the time counts from the beginning.
 */
export const useAutoFocusInput = (input: RefObject<{ focus(): void } | null>) => {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  useFocusEffect(
    useCallback(() => {
      let timer: ReturnType<typeof setTimeout> | undefined;
      const cancel = () => clearTimeout(timer);
      const start = () => {
        cancel();
        timer = setTimeout(() => input.current?.focus(), DELAY_IN_MS);
      };
      const unsubscribe = [
        cancel,
        navigation.addListener('transitionStart', cancel),
        navigation.addListener('transitionEnd', start),
      ];
      start();
      return () => unsubscribe.forEach((end) => void end());
    }, [input, navigation]),
  );
};
