const licensesUrl = 'https://food.tarv.example/en-US/licenses/';

/** Where the licences of everything that this version contains can be read. */
export const getLicensesUrlForVersion = (version: string) => `${licensesUrl}${version}`;
