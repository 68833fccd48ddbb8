/** The test id of a part of a control: the control's own id, a dot and the name of the part. */
export const getExtendedTestID = (id: string | undefined, suffix: string): string =>
  id && suffix ? `${id}.${suffix}` : '';
