interface Props {
  onPress?(): void;
}

/** Lets a group account change when its providers take orders. */
export const DrawerMultiProviderChangeAvailabilityButton = (_: Props) => null;
