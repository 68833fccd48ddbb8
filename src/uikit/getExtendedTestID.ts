/** The test id of a part of a control: the control's own id, a point and the part's name. */
export const getExtendedTestID = (id: string | undefined, suffix: string): string =>
  id && suffix ? `${id}.${suffix}` : '';
