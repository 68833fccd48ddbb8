import type { Errand } from '../Errands';

/** Somebody looks something up on the tablet, until they are through with it or an order wants them. */
export const useAnotherApp: Errand = async ({ app, dice, pass }) => {
  app.setInFront(false);
  await pass(dice.between(10, 600));
  app.setInFront(true);
};
