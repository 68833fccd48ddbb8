/**
 * Holds the English texts of the settings menu and the pages behind it. Menu entries and page
 * titles are separate messages even where the words agree, as with Settings.sound and Sound.title,
 * so a rename has to touch both. In longerStartPrepSoundToggle, # stands for the number: 1 gives
 * "1 second", 30 gives "30 seconds". The singular branch has the 1 written out, which suits
 * English; a language whose singular form also covers 21 needs # there. The quotation marks around
 * {prefix} and {soundName} are part of the texts, so values should come without them.
 */
export const settings = {
  Settings: {
    title: 'Settings',
    languageSelection: 'Language',
    printer: 'Printer',
    appPermissions: 'Permissions',
    profile: 'Profile',
    about: 'About',
    sound: 'Sound',
    orders: 'Orders',
    orientation: 'Orientation',
    developerSettings: 'Developer Settings',
    version: 'Version {version}',
    notifications: 'Notifications',
  },
  DeveloperSettings: {
    title: 'Developer Settings',
  },
  LanguageSelector: {
    title: 'Language',
    localesLoadingError: 'An error occurred while attempting to load languages',
    savingError: {
      text: "Couldn't save the language. Please try again",
      context: {
        location: 'Above the list of languages in the settings.',
        meaning: 'Shown after a language was chosen, when it could not be saved for the whole account.',
      },
    },
  },
  PrinterDiscovery: {
    title: 'Printer',
    enable: 'Enable printer support',
    enableAutomaticPrinting: 'Automatically print receipts when accepting orders',
    enableCategoryPrinting: 'Print category names',
    enableOptionPrefix: 'Prefix menu item options with "{prefix}"',
    searching: 'Searching for printers',
    noPrinters: 'No printers available',
    connected: 'Connected',
    connecting: 'Connecting',
    selected: 'Selected',
    available: 'Available',
    printers: 'Printers',
  },
  Sound: {
    title: 'Sound',
    longerStartPrepSoundToggle:
      'Play start preparation sound until order details are opened (default duration is {defaultDurationSeconds, plural, one {1 second} other {# seconds}})',
    longerStartPrepSoundToggleCompactLabel: 'Continuous start preparation sound',
    incomingOrderSound: 'New order sound',
    startPreparationSound: 'Start preparation sound',
    testIncomingOrderSound: 'Test new order sound',
    testStartPreparationSound: 'Test start preparation sound',
    PlayingTestSoundModal: {
      title: 'Playing "{soundName}"',
      notHearingSoundInstructions:
        'If you cannot hear any sound playing, try increasing the media volume on the device',
      stopTestSoundBtn: 'Stop playing',
    },
  },
  OrderSettings: {
    title: 'Orders',
    showPreparationCompletionTimestampToggle: 'Show preparation completion time for finished orders',
    showPreparationCompletionTimestampToggleDetails: '(Only available for certain order flows)',
  },
  Orientation: {
    title: 'Orientation',
    legacy: 'Set by the app',
    auto: 'Automatic',
    landscape: 'Lock in landscape',
    portrait: 'Lock in portrait',
  },
};
