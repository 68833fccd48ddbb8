/*
 * Flattens the grouped endpoints into one list of operation names, with a matching union type.
 */
import { type Endpoints, endpoints } from '../../src/api/contract/endpoints';

export type OperationName = { [S in keyof Endpoints]: keyof Endpoints[S] }[keyof Endpoints];

export const operationNames = Object.values(endpoints).flatMap((operations) =>
  Object.keys(operations),
) as OperationName[];
