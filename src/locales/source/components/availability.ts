import type { MessageTree } from '@/locales/SourceMessage';

export const availability = {
  providerStatusBar: {
    setStatus: 'Set status',
    howBusyWorks: 'How does Busy mode work?',
    howDoesBusyModeWork: 'How does Busy mode work?',
    activeTitle: 'Online',
    activeDescription: 'Accepting orders',
    activeNotWorkingTitle: 'Not working',
    busyTitle: 'Busy',
    busyDescription: 'Extended preparation time',
    inactiveTitle: 'Offline',
    inactiveDescription: 'Not accepting orders',
    urgentShutdownTitle: 'Urgent shutdown',
    urgentShutdownDescription: 'Cancel all incoming and awaiting preparation orders and go offline',
    busyMode: 'Busy mode',
    busyModeContent:
      'If you have more orders than you can handle, choose Busy mode. We will automatically extend the preparation time and let your customers know that they have to wait longer, so you will receive fewer orders.',
    activateBusyMode: 'Activate Busy mode',
    busyModeShortDescription: 'We will let your customers know that their order will take longer to prepare.',
    offlineShortDescription: 'How long will you be unavailable?',
    scheduleTimeValueLabel: 'For {number} min',
    indefinitely: 'Indefinitely',
    statusToActiveTime: '{status} until {time}',
    // The time can be a weekday's name, which some languages inflect.
    timeToActiveTime: 'until {time}',
    activate: 'Activate',
    notNow: 'Not now',
    okGotIt: 'OK, got it',
  },
  timeWarning: {
    text: 'Wrong Date & Time settings on device – update now to sync timezone and avoid errors with incoming order times.',
  },
};

export const offlineNotices = {
  ProviderOfflineModal: {
    title: 'You’re currently offline',
    subtitle: 'Looks like you’re not accepting new orders. Please change your status if you wish to accept new orders.',
  },
  ProviderOfflineModalAppV2: {
    title: 'You’re offline',
    subtitle: 'You’re not accepting new orders. Change your status to accept new orders.',
  },
  ProviderStatusTopBar: {
    unavailableLabel: 'Not accepting new orders',
    availableLabel: 'Back Online',
    pendingAvailabilityStateChange: 'Changing availability status',
    serviceNotReachable: "Sorry, can't connect to Tarv Food. Please try again",
    airAlertCountdownLabel: {
      text: 'Offline due to air alert — orders not ready for pickup will be cancelled automatically in {time}',
      context: {
        location: 'Banner of the top status bar, shown while an air alert keeps the restaurant offline.',
        meaning: 'Counts down to the moment when orders that are not ready for pickup are cancelled automatically.',
      },
      meta: {
        time: { type: 'string', meaning: 'Countdown in minutes and seconds (m:ss).', examples: '4:30' },
      },
    },
  },
} satisfies MessageTree;

export const offlineReasons = {
  AvailabilityModal: {
    workingHours: 'Working hours for today',
    goOffline: 'Go offline',
    goOnline: 'Go online',
    changeAvailabilityStatus: 'Change availability status',
  },
  offlineConfirmationModal: {
    title: 'Are you sure?',
    stopReceivingOrdersAfterWorkingHours: 'You will automatically stop receiving orders after your working hours',
    modalDescription: 'You will go offline and stop receiving new orders',
    stayOnline: 'No, stay online',
    goOffline: 'Yes, go offline',
  },
  OfflineReasonsModal: {
    title: 'Go offline',
    selectReason: 'Please select a reason for going offline',
    goOffline: 'Go offline',
  },
  ExitSurveyModal: {
    title: 'Specify why',
    moreInfoText: 'Provide more information',
    alertInfo: "We're really sorry to hear that. We will contact you to discuss the details.",
  },
  FallbackOfflineReasons: {
    tooManyOrders: 'Too many orders',
    staffShortage: 'Staff shortage',
    deviceProblems: 'Device problems',
    menuChanges: 'Menu changes',
    temporaryClosure: 'Temporary closure',
    other: 'Other',
  },
  FallbackMainInactiveChangeReasons: {
    tooManyOrders: 'Too many orders',
    staffShortage: 'Staff shortage',
    deviceProblems: 'Device problems',
    menuChanges: 'Menu Changes',
    closingForToday: 'Closing for today',
    emergencyClosure: 'Emergency closure',
    longTermClosure: 'Long term closure',
  },
  FallbackLongTermInactiveChangeReasons: {
    closingForHolidays: 'Closing for holidays',
    closingForRenovation: 'Closing for renovation',
    leavingTarv: 'I want to leave Tarv',
  },
  FallbackLeavingTarvReasons: {
    notEnoughOrders: 'Not enough orders',
    badCs: 'Bad customer support experience',
    permanentlyClosure: 'Permanently closing venue',
    highCommission: 'High commission & fees',
    courierDissatisfaction: 'Dissatisfaction with couriers',
    exclusivity: 'Went exclusive with another brand',
  },
  OtherOfflineReasonModal: {
    title: 'Please specify why you are going offline',
    otherOfflineReasonPlaceHolder: 'Write a comment',
    goOffline: 'Go offline',
  },
};
