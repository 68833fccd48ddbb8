export const support = {
  Support: {
    title: 'Support',
    titleContactSupport: 'Contact Support',
    help: 'Help',
    yourLastOrder: 'Your last order',
    reportProblem: 'Report problem',
    conversations: 'Conversations',
    faq: 'Faq',
    activeConversations: 'Active conversations',
    resolvedConversations: 'Resolved conversations',
    stillNeedHelp: 'Still need help',
    openTicket: 'Open ticket',
    loading: 'Loading',
    noData: 'No data',
    articleAuthor: 'Article author: {name}',
    articlesLoadingError: 'Articles loading error',
    noArticles: 'No articles',
    howWeCanHelp: 'How we can help',
    requestCallback: 'Request callback',
    weWillCallYouBack: 'We will call you back',
    somethingWentWrong: 'Something went wrong',
    tryAgain: 'Try again',
    screenTitle: {
      generalSupport: 'General support',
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
};
