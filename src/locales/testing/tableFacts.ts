/** The properties in which the tables differ: their plural forms, and the texts that are the same as in English. */
interface TableFacts {
  /** The plural forms in the texts of the sold-out reminder and of the start-preparation sound. */
  plurals: [items: string, seconds: string];
  /** Texts, or whole groups, that are the same as in English: names, signs, shared words, and what stays English on purpose. */
  likeEnglish: string;
  /** Texts that contain the platform's name, although the English ones don't. */
  namesPlatform?: string;
}

/**
 * Keyed by locale tag; at run time, a tag without an entry gives undefined. In `plurals` the
 * position matters: for 'lv-LV' the reminder has the forms one and other, while the sound text
 * also has zero. The path lists are template strings, so entries are separated by spaces or line
 * breaks, with whitespace at both ends too; code that splits them must drop empty pieces. A path
 * may stand for a whole group: 'da-DK' lists `screens.Home`, while 'cs-CZ' lists only
 * `screens.Home.merchantAppVersionString`. The paths are plain strings, so the compiler doesn't
 * notice when a message key is renamed or removed.
 */
export const tableFacts: Readonly<Record<string, TableFacts>> = {
  'et-EE': {
    plurals: ['one other', 'one other'],
    likeEnglish: `
      global.captions.dateInterval global.symbols.reference components.OrderCard.infoETA.value
      components.OrderCard.infoETA.scheduledValue
      components.OrderCourierArrivalTimeLabel.expectedTimeInMin components.OrderDueTimeLabel.dueInMin
      components.OrderMenuItemOption.nameAndPrice screens.Home screens.Login.version
      screens.AppPermissions.bluetooth screens.DelayOrder.intervalInMin screens.Settings.printer
      screens.PrinterDiscovery.title
    `,
  },
  'da-DK': {
    plurals: ['one other', 'one other'],
    likeEnglish: `
      global.actions.okay global.actions.ok global.captions.dateInterval global.symbols.reference
      components.NewAccountDialog.controls.ok components.OrderCard.infoETA.scheduledValue
      components.OrderMenuItemOption.nameAndPrice components.OrderHistoryTableHeader.status
      components.providerStatusBar.activeTitle components.providerStatusBar.inactiveTitle screens.Home
      screens.Login.version screens.AppPermissions.bluetooth screens.About.distribution screens.Menu.title
      screens.OrderFeedbackInfo.confirmationTitleV2 screens.Support.title screens.Settings.printer
      screens.Settings.version screens.PrinterDiscovery.title screens.OrderHistory.status
    `,
  },
  'lt-LT': {
    plurals: ['one few many other', 'one other'],
    likeEnglish: `
      global.captions.dateInterval global.symbols.reference components.OrderCard.infoETA.scheduledValue
      components.OrderMenuItemOption.nameAndPrice screens.Home screens.Login.version
      screens.AppPermissions.bluetooth
    `,
    namesPlatform: `
      components.DrawerNav.callSupport screens.ContactSupport.title screens.ContactSupport.buttonText
      screens.OrderActionsMenu.contactSupport screens.Help.contactSupport
    `,
  },
  'lv-LV': {
    plurals: ['one other', 'zero one other'],
    likeEnglish: `
      global.captions.dateInterval global.symbols.reference components.OrderCard.infoETA.value
      components.OrderCard.infoETA.scheduledValue components.OrderCourierArrivalTimeLabel.expectedTimeInMin
      components.OrderDueTimeLabel.dueInMin components.OrderMenuItemOption.nameAndPrice screens.Home
      screens.Login.version screens.AppPermissions.bluetooth screens.DelayOrder.intervalInMin
    `,
  },
  'ru-RU': {
    plurals: ['one few other', 'one few many other'],
    likeEnglish: `
      global.captions.dateInterval global.symbols.reference components.OrderCard.infoETA.scheduledValue
      components.OrderMenuItemOption.nameAndPrice screens.Home screens.Login.version
      screens.AppPermissions.bluetooth
    `,
  },
  'sk-SK': {
    plurals: ['one few many other', 'one other'],
    likeEnglish: `
      global.actions.ok global.captions.dateInterval global.symbols.reference
      components.NewAccountDialog.controls.ok components.OrderCard.infoETA.value
      components.OrderCard.infoETA.scheduledValue components.OrderCourierArrivalTimeLabel.expectedTimeInMin
      components.OrderDueTimeLabel.dueInMin components.OrderMenuItemOption.nameAndPrice
      components.providerStatusBar.activeTitle components.providerStatusBar.inactiveTitle screens.Home
      screens.Login.version screens.AppPermissions.bluetooth screens.DelayOrder.intervalInMin screens.Menu.title
      screens.OrderFeedbackInfo.confirmationTitleV2
    `,
  },
  'cs-CZ': {
    plurals: ['one other', 'one other'],
    likeEnglish: `
      global.actions.ok global.captions.dateInterval global.symbols.reference
      components.NewAccountDialog.controls.ok components.callSupportModal.ok
      components.OrderCard.infoETA.scheduledValue components.OrderCourierArrivalTimeLabel.expectedTimeInMin
      components.OrderDueTimeLabel.dueInMin components.OrderMenuItemOption.nameAndPrice
      components.providerStatusBar.activeTitle components.providerStatusBar.inactiveTitle
      screens.Home.merchantAppVersionString screens.Login.version
      screens.About.merchantAppLatestVersionLastChecked screens.About.merchantAppLatestVersion
      screens.AppPermissions.bluetooth screens.Deprecated.merchantAppNewVersionAvailable
      screens.Disabled.merchantAppNewVersionAvailable screens.Menu.title
      screens.OrderFeedbackInfo.confirmationTitleV2 screens.OrderHistory.deductionsSection
    `,
  },
  'uk-UA': {
    plurals: ['one other', 'one few many other'],
    likeEnglish: `
      global.captions.dateInterval global.symbols.reference components.OrderCard.infoETA.scheduledValue
      components.OrderMenuItemOption.nameAndPrice components.CourierFeedback.missingBag
      components.CourierFeedback.wrongVehicleType screens.Home screens.Login.version screens.About.distribution
      screens.AppPermissions.bluetooth
      screens.inAppNotifications.InAppNotificationDialog.OrderDeduction.buttons.viewOrderHistory
    `,
  },
  'el-GR': {
    plurals: ['one other', 'one other'],
    likeEnglish: `
      global.captions.dateInterval global.symbols.reference components.OrderCard.infoETA.scheduledValue
      components.OrderMenuItemOption.nameAndPrice components.providerStatusBar.busyTitle
      components.CourierFeedback.wrongVehicleType screens.Home.merchantAppVersionString screens.Login.version
      screens.About.merchantAppLatestVersionLastChecked screens.About.merchantAppLatestVersion
      screens.AppPermissions.bluetooth screens.Deprecated.merchantAppNewVersionAvailable
      screens.Disabled.merchantAppNewVersionAvailable screens.OrderFeedbackInfo.confirmationTitleV2
      screens.OrderHistory.deductionsSection
    `,
  },
  'hu-HU': {
    plurals: ['one other', 'one other'],
    likeEnglish: `
      global.actions.getHelp global.actions.ok global.captions.dateInterval global.symbols.reference
      errors.StateTransition.modalTitle errors.StateTransition.modalContent
      errors.StateTransition.orderCardErrorMessage errors.StateTransition.incidentErrorModalTitle
      errors.StateTransition.incidentErrorOnAcceptModalContent
      errors.StateTransition.incidentErrorOnReadyForPickupModalContent
      errors.FailedOrder.contactSupportIfPrepStarted receipt.vat_code components.EmailInput
      components.NewAccountDialog.title components.NewAccountDialog.body components.NewAccountDialog.fields
      components.NewAccountDialog.controls.ok components.NewPasswordForm
      components.DrawerNav.canNotChangeProviderStatusTitle components.callSupportModal.ok
      components.OutOfStockReminder.numberOfOutOfStockItems components.ProviderStatusTopBar.serviceNotReachable
      components.OrderCard.infoETA.scheduledRegular components.OrderCard.infoETA.scheduledPickup
      components.OrderCard.infoETA.deferredPreparationNoCourier
      components.OrderCard.infoETA.deferredPreparationNoCourierV2
      components.OrderCard.infoETA.ownDeliveryScheduled components.OrderCard.infoETA.scheduledValue
      components.OrderCard.infoETA.scheduledOrderLabel components.OrderCard.vatCode components.OrderCard.tips
      components.OrderMenuItemOption.nameAndPrice components.OrderHistoryTableHeader.customer
      components.offlineConfirmationModal.stopReceivingOrdersAfterWorkingHours components.OfflineReasonsModal
      components.ExitSurveyModal components.FallbackOfflineReasons components.FallbackMainInactiveChangeReasons
      components.FallbackLongTermInactiveChangeReasons components.FallbackLeavingTarvReasons
      components.OtherOfflineReasonModal components.providerStatusBar.howDoesBusyModeWork
      components.providerStatusBar.activeTitle components.providerStatusBar.activeNotWorkingTitle
      components.providerStatusBar.inactiveTitle components.providerStatusBar.urgentShutdownTitle
      components.providerStatusBar.urgentShutdownDescription components.providerStatusBar.activateBusyMode
      components.providerStatusBar.busyModeShortDescription components.providerStatusBar.offlineShortDescription
      components.providerStatusBar.scheduleTimeValueLabel components.providerStatusBar.indefinitely
      components.providerStatusBar.statusToActiveTime components.providerStatusBar.timeToActiveTime
      components.providerStatusBar.activate components.providerStatusBar.notNow
      components.providerStatusBar.okGotIt components.timeWarning.text components.CourierFeedback
      components.EmergencyModal screens.Home screens.Login.log_in screens.Login.version
      screens.Login.dontKnowPassword screens.AccountRecoveryEntryPoint screens.AccountRecoveryPinVerification
      screens.AccountRecoveryCreatePassword screens.OrderManagement.scheduledDates screens.About.licenses
      screens.About.merchantAppLatestVersionLastChecked screens.About.merchantAppLatestVersion
      screens.AppPermissions.disableBatteryOptimization screens.AppPermissions.bluetooth
      screens.Profile.iosMapSearchByAddressToggle screens.Deprecated.merchantAppNewVersionAvailable
      screens.Disabled.merchantAppNewVersionAvailable screens.DelayOrder.delayPanelTitleV2
      screens.DelayOrder.delayPanelInfoMessage screens.DelayOrder.delayPanelInfoMessageV2
      screens.DelayOrder.unrecommendedCookingDurationDialog screens.ContactCustomer.title
      screens.OrderFeedbackInfo.earlyTitleV2 screens.OrderFeedbackInfo.lateTitleV2
      screens.OrderFeedbackInfo.earlyDescription screens.OrderFeedbackInfo.lateDescription
      screens.OrderFeedbackInfo.confirmationTitleV2 screens.OrderFeedbackInfo.descriptionV2
      screens.Orders.tryAgain screens.IncomingOrders.entireMenuDiscount
      screens.ParallelFlow.ScheduledOrders.startPreparation screens.DineIn screens.ScheduledOrderAlert.title
      screens.Support.titleContactSupport screens.Settings.sound screens.Settings.notifications
      screens.PrinterDiscovery.enableAutomaticPrinting screens.PrinterDiscovery.enableCategoryPrinting
      screens.Sound screens.OrderHistory.clientRating screens.OrderHistory.clientComment
      screens.OrderHistory.clientFeedback screens.OrderHistory.vatCode screens.OrderHistory.deductionsSection
      screens.inAppNotifications screens.NotificationSettingsScreen
    `,
  },
  'pl-PL': {
    plurals: ['one few many other', 'one few many other'],
    likeEnglish: `
      global.actions.ok global.captions.dateInterval global.symbols.reference
      components.NewAccountDialog.fields.login components.NewAccountDialog.controls.ok
      components.callSupportModal.ok components.OrderCard.infoETA.value
      components.OrderCard.infoETA.scheduledValue components.OrderCourierArrivalTimeLabel.expectedTimeInMin
      components.OrderDueTimeLabel.dueInMin components.OrderMenuItemOption.nameAndPrice
      components.OrderHistoryTableHeader.status components.providerStatusBar.activeTitle
      components.providerStatusBar.inactiveTitle components.providerStatusBar.urgentShutdownTitle
      components.providerStatusBar.urgentShutdownDescription screens.Home screens.Login.login
      screens.Login.username screens.Login.version screens.AppPermissions.bluetooth
      screens.DelayOrder.intervalInMin screens.Menu.title screens.OrderFeedbackInfo.confirmationTitleV2
      screens.DineIn.label screens.OrderHistory.status
    `,
  },
  'ro-RO': {
    plurals: ['one other', 'one few other'],
    likeEnglish: `
      global.actions.ok global.captions.dateInterval global.symbols.reference receipt.total receipt.subTotal
      components.NewAccountDialog.controls.ok components.callSupportModal.ok components.OrderCard.client
      components.OrderCard.totalBreakdown.subTotal components.OrderCard.totalBreakdown.total
      components.OrderCard.infoETA.value components.OrderCard.infoETA.scheduledValue
      components.OrderCourierArrivalTimeLabel.expectedTimeInMin components.OrderDueTimeLabel.dueInMin
      components.OrderMenuItemOption.nameAndPrice components.OrderHistoryTableHeader.status
      components.OrderHistoryTableSectionItem.total
      components.OrderHistoryTableSectionItem.totalBreakdown.subTotal
      components.OrderHistoryTableSectionItem.totalBreakdown.total components.providerStatusBar.activeTitle
      components.providerStatusBar.inactiveTitle components.providerStatusBar.urgentShutdownTitle
      components.providerStatusBar.urgentShutdownDescription components.providerStatusBar.activate
      components.providerStatusBar.notNow screens.Home screens.Login.loginErrorV2
      screens.Login.loginEmptyUsername screens.Login.loginEmptyPassword screens.Login.version
      screens.Login.becomePartner screens.About.version screens.About.latestVersion screens.About.lastChecked
      screens.AppPermissions.bluetooth screens.Profile.user screens.DelayOrder.intervalInMin
      screens.CancelOrder.rejectButton screens.CancelOrder.otherReasonRequired
      screens.CancelOrder.outOfStockModalDescription screens.ContactCustomer.title
      screens.OrderFeedbackInfo.confirmationTitleV2 screens.Orders.tryAgain
      screens.IncomingOrders.totalOrderPriceLabel screens.IncomingOrders.entireMenuDiscount
      screens.ParallelFlow.IncomingOrders.totalOrderPriceLabel screens.DineIn.label screens.Support.faq
      screens.Reject.title screens.Settings.orientation screens.PrinterDiscovery.printers screens.Orientation
      screens.OrderHistory.status screens.OrderHistory.client screens.OrderHistory.clientRating
    `,
  },
  'az-AZ': {
    plurals: ['one other', 'one other'],
    likeEnglish: `
      global.actions.okay global.actions.ok global.symbols.reference components.NewAccountDialog.controls.ok
      components.callSupportModal.ok components.OrderCard.infoETA.scheduledValue
      components.OrderMenuItemOption.nameAndPrice components.OrderHistoryTableHeader.status
      screens.Home.merchantAppVersionString screens.Login.version screens.AppPermissions.bluetooth
      screens.OrderFeedbackInfo.confirmationTitleV2 screens.Settings.printer screens.PrinterDiscovery.title
      screens.OrderHistory.status
    `,
  },
  'hr-HR': {
    plurals: ['one few other', 'one few other'],
    likeEnglish: `
      global.captions.dateInterval global.symbols.reference components.NewAccountDialog.controls.ok
      components.OrderCard.infoETA.value components.OrderCard.infoETA.scheduledValue
      components.OrderCourierArrivalTimeLabel.expectedTimeInMin components.OrderDueTimeLabel.dueInMin
      components.OrderMenuItemOption.nameAndPrice screens.Home screens.Login.version
      screens.AppPermissions.bluetooth screens.DelayOrder.intervalInMin
      screens.OrderFeedbackInfo.confirmationTitleV2 screens.ParallelFlow.IncomingOrders.totalDiscountsLabel
      screens.Settings.printer screens.PrinterDiscovery.title screens.OrderHistory.status
    `,
  },
  'ka-GE': {
    plurals: ['one other', 'one other'],
    likeEnglish: `
      global.captions.dateInterval global.symbols.reference components.OrderCard.infoETA.scheduledValue
      components.OrderMenuItemOption.nameAndPrice components.providerStatusBar.urgentShutdownTitle
      components.providerStatusBar.urgentShutdownDescription components.CourierFeedback.missingBag
      components.CourierFeedback.wrongVehicleType components.EmergencyModal
      screens.Home.merchantAppVersionString screens.Login.version screens.About.version
      screens.About.merchantAppLatestVersionLastChecked screens.About.merchantAppLatestVersion
      screens.AppPermissions.bluetooth screens.Deprecated.merchantAppNewVersionAvailable
      screens.Disabled.merchantAppNewVersionAvailable screens.DineIn.label screens.Settings.notifications
      screens.NotificationSettingsScreen
    `,
  },
  'pt-PT': {
    plurals: ['one other', 'one other'],
    likeEnglish: `
      global.actions.ok global.captions.dateInterval global.symbols.reference receipt.total
      components.EmailInput.email components.NewAccountDialog.fields.login
      components.NewAccountDialog.controls.ok components.callSupportModal.ok
      components.OrderCard.totalBreakdown.total components.OrderCard.infoETA.value
      components.OrderCard.infoETA.scheduledValue components.OrderCourierArrivalTimeLabel.expectedTimeInMin
      components.OrderDueTimeLabel.dueInMin components.OrderMenuItemOption.nameAndPrice
      components.OrderHistoryTableSectionItem.total components.OrderHistoryTableSectionItem.totalBreakdown.total
      components.providerStatusBar.activeTitle components.providerStatusBar.inactiveTitle
      components.providerStatusBar.urgentShutdownTitle components.providerStatusBar.urgentShutdownDescription
      screens.Home.merchantAppVersionString screens.Login.version screens.AppPermissions.bluetooth
      screens.DelayOrder.intervalInMin screens.Menu.title screens.OrderFeedbackInfo.confirmationTitleV2
      screens.IncomingOrders.totalOrderPriceLabel screens.ParallelFlow.IncomingOrders.totalOrderPriceLabel
      screens.Support.faq
    `,
  },
  'sv-SE': {
    plurals: ['one other', 'one other'],
    likeEnglish: `
      global.actions.getHelp global.actions.ok global.captions.dateInterval global.symbols.reference
      errors.StateTransition.incidentErrorModalTitle errors.StateTransition.incidentErrorOnAcceptModalContent
      errors.StateTransition.incidentErrorOnReadyForPickupModalContent
      errors.FailedOrder.contactSupportIfPrepStarted components.NewAccountDialog.controls.ok
      components.callSupportModal.ok components.OrderCard.infoETA.scheduledRegular
      components.OrderCard.infoETA.scheduledPickup components.OrderCard.infoETA.ownDeliveryScheduled
      components.OrderCard.infoETA.value components.OrderCard.infoETA.scheduledValue
      components.OrderCard.infoETA.scheduledOrderLabel components.OrderCard.tips
      components.OrderCourierArrivalTimeLabel.expectedTimeInMin components.OrderDueTimeLabel.dueInMin
      components.OrderMenuItemOption.nameAndPrice components.OrderHistoryTableHeader.status
      components.providerStatusBar.howDoesBusyModeWork components.providerStatusBar.activeTitle
      components.providerStatusBar.inactiveTitle components.providerStatusBar.urgentShutdownTitle
      components.providerStatusBar.urgentShutdownDescription components.providerStatusBar.activate
      components.providerStatusBar.notNow components.providerStatusBar.okGotIt components.timeWarning.text
      components.CourierFeedback components.EmergencyModal screens.Home.merchantAppVersionString
      screens.Login.version screens.AccountRecoveryPinVerification.controls.resendCodeBlocked
      screens.AccountRecoveryPinVerification.controls.validateCodeAgainBlocked
      screens.OrderManagement.scheduledDates screens.About.licenses screens.About.version
      screens.About.merchantAppLatestVersionLastChecked screens.About.merchantAppLatestVersion
      screens.AppPermissions.disableBatteryOptimization screens.AppPermissions.bluetooth
      screens.Profile.iosMapSearchByAddressToggle screens.Deprecated.merchantAppNewVersionAvailable
      screens.Disabled.merchantAppNewVersionAvailable screens.DelayOrder.intervalInMin
      screens.DelayOrder.delayPanelTitleV2 screens.DelayOrder.delayPanelInfoMessage
      screens.DelayOrder.delayPanelInfoMessageV2 screens.DelayOrder.unrecommendedCookingDurationDialog
      screens.OrderFeedbackInfo.earlyTitleV2 screens.OrderFeedbackInfo.lateTitleV2
      screens.OrderFeedbackInfo.earlyDescription screens.OrderFeedbackInfo.lateDescription
      screens.OrderFeedbackInfo.confirmationTitleV2 screens.IncomingOrders.entireMenuDiscount
      screens.ParallelFlow.ScheduledOrders.startPreparation screens.DineIn screens.FailedOrderAlert.title
      screens.ScheduledOrderAlert.title screens.Support.title screens.Settings.sound
      screens.Settings.notifications screens.PrinterDiscovery.enableCategoryPrinting screens.Sound
      screens.OrderSettings.showPreparationCompletionTimestampToggle screens.OrderHistory.status
      screens.OrderHistory.deductionsSection screens.inAppNotifications screens.NotificationSettingsScreen
    `,
  },
};
