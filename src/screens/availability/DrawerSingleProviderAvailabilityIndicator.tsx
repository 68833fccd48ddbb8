interface Props {
  onPress?(): void;
}

/** Says when the provider works today and whether it takes orders. */
export const DrawerSingleProviderAvailabilityIndicator = (_: Props) => null;
