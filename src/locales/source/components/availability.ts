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
