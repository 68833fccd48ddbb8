import { memo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type EdgeInsets, useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/uikit/Button/Button';
import { ListItem } from '@/uikit/ListItem/ListItem';
import { RadioButton } from '@/uikit/RadioButton/RadioButton';
import { Text } from '@/uikit/Text/Text';
import { BugReporterHomeHeader } from './BugReporterHomeHeader';
import { categoryTitles, type IssueCategoryName, offeredCategories } from './categories';

interface IssueCategoryProps {
  type: IssueCategoryName;
  selectedCategory: IssueCategoryName;
  setSelectedCategory(category: IssueCategoryName): void;
  hideDivider?: boolean;
}

const IssueCategory = memo(function IssueCategory(props: IssueCategoryProps) {
  const { type, selectedCategory, setSelectedCategory, hideDivider } = props;
  const choose = () => setSelectedCategory(type);
  const radioButton = (
    <RadioButton
      aria-label={categoryTitles[type]}
      value={type === selectedCategory}
      onValueChange={(isOn) => isOn && choose()}
    />
  );
  return (
    <ListItem title={categoryTitles[type]} right={radioButton} hideDivider={hideDivider} interactive onPress={choose} />
  );
});

interface BugReporterLandingViewProps {
  /** Overrides the device's own insets. */
  safeAreaInsets?: EdgeInsets;
  onPressClose(): void;
  onPressHelp(): void;
  onContinue(category: IssueCategoryName): void;
}

/** Asks what the report is about. */
export const BugReporterLandingView = memo(function BugReporterLandingView(props: BugReporterLandingViewProps) {
  const { safeAreaInsets, onPressClose, onPressHelp, onContinue } = props;
  const deviceInsets = useSafeAreaInsets();
  const { top, bottom } = safeAreaInsets ?? deviceInsets;
  const [selectedCategory, setSelectedCategory] = useState<IssueCategoryName>('technicalUI');
  return (
    <View style={[styles.column, { paddingTop: top, paddingBottom: bottom + 16 }]}>
      <BugReporterHomeHeader onPressClose={onPressClose} onPressHelp={onPressHelp} />
      <ScrollView>
        <Text type="HeadingM" style={styles.title}>
          Report an issue
        </Text>
        {offeredCategories.map((type) => (
          <IssueCategory
            key={type}
            type={type}
            hideDivider={type === offeredCategories.at(-1)}
            {...{ selectedCategory, setSelectedCategory }}
          />
        ))}
      </ScrollView>
      <Button type="Primary" onPress={() => onContinue(selectedCategory)}>
        Continue
      </Button>
    </View>
  );
});

const styles = StyleSheet.create({
  column: { flex: 1, paddingHorizontal: 24 },
  title: { paddingVertical: 8 },
});
