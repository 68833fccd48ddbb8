import { useCallback } from 'react';
import type { LocalisedString } from '@/foundation/texts/localisedString';
import { Text } from '@/uikit/Text/Text';

/** Puts a name that the platform gave into a header, in one line. Without one there is no title component. */
export const useNameInTitle = (name: LocalisedString | null | undefined, testID?: string) => {
  const text = name?.value;
  const Title = useCallback(
    () => (
      <Text type="BodyLAccent" ellipsizeMode="tail" testID={testID || $tid.navigation.title}>
        {text}
      </Text>
    ),
    [text, testID],
  );
  return text ? Title : undefined;
};
