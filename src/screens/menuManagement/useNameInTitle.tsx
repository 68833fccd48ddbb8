import { useCallback } from 'react';
import type { LocalisedString } from '@/foundation/texts/localisedString';
import { Text } from '@/uikit/Text/Text';

/** A title component for headers that shows a name from the platform. Undefined without a name. */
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
