/*
 * Collects the English error texts, grouped by the part of the app that fails. The groups for
 * loading data mostly separate a failed request, under fetching, from a request that brought
 * nothing to show, under noData. No text here takes a value, so details of a failure never reach
 * the wording. Entries whose use isn't obvious are objects with a text and a context.
 */
import type { MessageTree } from '../SourceMessage';

/**
 * restartApp and internetConnection sit directly at the top, so their ids are one level shorter
 * than those of the grouped texts. In StateTransition the incident texts depend on the step that
 * failed: accepting has its own title and content, and readiness for pickup has its own content.
 * The two accept contents give different instructions, since one says to go on preparing and the
 * V2 text says to wait and try again. They can't be exchanged without changing what the restaurant
 * is told to do.
 */
export const errors = {
  Init: {
    canNotInitApp: 'Something went wrong while starting the app. Please restart it',
  },
  restartApp: 'Click to retry',
  internetConnection: 'Please check your internet connection and Restart the app',
  ProviderInfo: {
    noData: 'We haven’t received any information about this provider. Something may have gone wrong',
    fetching: 'An error occurred while retrieving provider info.',
  },
  OrderHistory: {
    fetching: 'An error occurred while retrieving order history.',
    noData: 'No orders to display.',
    remoteTimeout: 'Loading the order history took too long.',
    refetchWithSmallerLimit: 'Load fewer orders',
  },
  MenuManagement: {
    fetching: 'An error occurred while retrieving the menu.',
    noData: 'No items found.',
    noValidMenu: 'No valid menu linked to your account. Please contact support.',
    noProviderImageMessage: 'No image linked to account. Please contact support to get started.',
    updateAvailabilityFailed: {
      text: 'Something went wrong. Please try again later.',
      context: {
        location: 'Snack bar of the menu screens.',
        meaning: "Shown when a change of an item's availability (in stock, out of stock or hidden) has failed.",
      },
    },
  },
  MenuManagementSearch: {
    fetching: 'An error occurred while searching the menu.',
    noData: 'No items found.',
  },
  DelayOrder: {
    fetching: 'An error occurred while retrieving results.',
  },
  AvailabilityChange: {
    failed: 'Something went wrong while changing the status',
  },
  StateTransition: {
    modalTitle: 'Order status wasn’t updated',
    modalContent: 'Sorry, we couldn’t update order status. Please try again',
    modalButton: 'Try again',
    orderCardErrorMessage: 'Couldn’t update order status. Please try again',
    incidentErrorModalTitle: "Couldn't update order status",
    incidentErrorOnAcceptModalTitle: {
      text: "Couldn't accept order due to technical issues",
      context: {
        location: 'Title of the dialog that reports a technical incident.',
        meaning: 'Shown only when accepting an order has failed.',
      },
    },
    incidentErrorOnAcceptModalContent: 'You can continue to prepare this order as normal',
    incidentErrorOnAcceptModalContentV2: {
      text: 'Wait a moment and try again',
      context: {
        location: 'Content of the dialog that reports a technical incident.',
        meaning: 'Shown only when accepting an order has failed: asks the restaurant to try again in a moment.',
      },
    },
    incidentErrorOnReadyForPickupModalContent:
      'Continue to prepare your order as normal. If the courier is significantly late, contact us.',
  },
  FailedOrder: {
    contactSupportIfPrepStarted: 'If you have already started to prepare this order, please contact support',
  },
} satisfies MessageTree;
