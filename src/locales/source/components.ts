import { accountForms, appFrame } from './components/appFrame';
import { availability, offlineNotices, offlineReasons } from './components/availability';
import { menuManagement, stockReminders } from './components/menuManagement';
import { feedback, orderCard, orderTables } from './components/orders';

export const components = {
  ...accountForms,
  PaymentConfirmationDialog: {
    title: "You've received:",
  },
  ...appFrame,
  ...stockReminders,
  ...offlineNotices,
  ...menuManagement,
  ...orderCard,
  ...orderTables,
  ...offlineReasons,
  ...availability,
  ...feedback,
};
