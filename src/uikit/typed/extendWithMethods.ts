/** Returns a copy of the function with additional members. The function itself isn't changed. */
export const extendWithMethods = <Operation extends (...args: never[]) => unknown, Members extends object>(
  operation: Operation,
  members: Members,
): Operation & Members => Object.assign(operation.bind({}) as Operation, members);
