/** Names of months (from January) and weekdays (from Sunday) in the languages whose dates some browsers don't support. */
export const dateNames = {
  az: {
    month: {
      long: 'yanvar fevral mart aprel may iyun iyul avqust sentyabr oktyabr noyabr dekabr'.split(' '),
      short: 'yan fev mar apr may iyn iyl avq sen okt noy dek'.split(' '),
    },
    weekday: {
      long: 'bazar, bazar ertəsi, çərşənbə axşamı, çərşənbə, cümə axşamı, cümə, şənbə'.split(', '),
      short: 'B. B.E. Ç.A. Ç. C.A. C. Ş.'.split(' '),
    },
    /** Between a month's full name and the year. */
    beforeYear: ' ',
  },
  ka: {
    month: {
      long: 'იანვარი თებერვალი მარტი აპრილი მაისი ივნისი ივლისი აგვისტო სექტემბერი ოქტომბერი ნოემბერი დეკემბერი'.split(
        ' ',
      ),
      short: 'იან თებ მარ აპრ მაი ივნ ივლ აგვ სექ ოქტ ნოე დეკ'.split(' '),
    },
    weekday: {
      long: 'კვირა ორშაბათი სამშაბათი ოთხშაბათი ხუთშაბათი პარასკევი შაბათი'.split(' '),
      short: 'კვი ორშ სამ ოთხ ხუთ პარ შაბ'.split(' '),
    },
    beforeYear: ', ',
  },
};

export type FallbackLanguage = keyof typeof dateNames;

/** Locales with the same number format that every browser supports. */
export const numberLocales: Record<FallbackLanguage, string> = { az: 'de-DE', ka: 'pl-PL' };
