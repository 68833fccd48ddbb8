/*
 * Holds the English texts for getting help: articles, conversations and callbacks, the dialog for
 * contacting a client or courier, and the title for rejecting an order.
 */
import type { MessageTree } from '../../SourceMessage';

/**
 * articleAuthor is the one text here that takes a value, the name placed after "By". Support.title
 * and Support.screenTitle.generalSupport are different headings, "Support" and "Help".
 * showPhoneNumber is an object because its three words don't reveal whose number is meant; the
 * context says it is the customer's and that it starts out hidden.
 */
export const support = {
  Support: {
    title: 'Support',
    titleContactSupport: 'Contact Support',
    help: 'Help',
    yourLastOrder: 'Your last order',
    reportProblem: 'Report a problem',
    conversations: 'Conversations',
    faq: 'Faq',
    activeConversations: 'Active conversations',
    resolvedConversations: 'Resolved conversations',
    stillNeedHelp: 'Still need help?',
    openTicket: 'Contact Tarv',
    loading: 'Loading...',
    noData: 'Nothing found',
    articleAuthor: 'By {name} from Tarv',
    articlesLoadingError: 'An error occurred while retrieving articles.',
    noArticles: 'No articles to display',
    howWeCanHelp: 'How can we help?',
    requestCallback: 'Request a callback',
    weWillCallYouBack: 'We will call you back as soon as possible',
    somethingWentWrong: 'Something went wrong',
    tryAgain: 'Try again',
    screenTitle: {
      generalSupport: 'Help',
    },
  },
  Help: {
    title: 'Help',
    contactSupport: 'Contact support',
    contactClient: 'Contact the client',
    contactCourier: 'Contact the courier',
    showPhoneNumber: {
      text: 'Show phone number',
      context: {
        location: 'Button of the help dialog.',
        meaning: "Reveals the customer's phone number, which is hidden at first.",
      },
    },
  },
  Reject: {
    title: 'Reject order',
  },
} satisfies MessageTree;
