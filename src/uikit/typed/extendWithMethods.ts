/** A function that does what the given one does and carries the members of a record; the given one stays as it is. */
export const extendWithMethods = <Operation extends (...args: never[]) => unknown, Members extends object>(
  operation: Operation,
  members: Members,
): Operation & Members => Object.assign(operation.bind({}) as Operation, members);
