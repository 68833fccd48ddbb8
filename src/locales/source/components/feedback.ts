/**
 * Holds the English texts for feedback on a courier, from the question and its possible answers to
 * the final thank-you, and for the dialog about an urgent shutdown. No text here takes a value.
 */
export const feedback = {
  CourierFeedback: {
    sorry: 'Sorry to hear that',
    issueQuestion: 'What was the issue?',
    rudeBehaviour: 'Rude behaviour',
    missingBag: 'Missing delivery bag',
    arrivedLate: 'Arrived too late',
    arrivedEarly: 'Arrived too early',
    tookWrongOrder: 'Took wrong order',
    partLeftBehind: 'Part of the order was left behind',
    wrongVehicleType: 'Wrong kind of vehicle',
    describe: 'Describe your experience',
    submit: 'Submit review',
    thanks: '💚 Thank you for the feedback!',
  },
  EmergencyModal: {
    title: 'Urgent shutdown!',
    description: 'Cancel all incoming and awaiting preparation orders and go offline',
  },
};
