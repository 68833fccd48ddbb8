import { accountForms } from './components/accountForms';
import { appFrame } from './components/appFrame';
import { availability } from './components/availability';
import { feedback } from './components/feedback';
import { menuManagement } from './components/menuManagement';
import { offlineNotices } from './components/offlineNotices';
import { offlineReasons } from './components/offlineReasons';
import { orderCard } from './components/orderCard';
import { orderTables } from './components/orderTables';
import { stockReminders } from './components/stockReminders';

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
