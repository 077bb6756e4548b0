import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { localDigits } from '#/foundation/numbers';
import { TickFilter, warnOfEmptyChoice } from './TickFilter';
import { chosenRows, type TickRow, tapRow } from './tickRows';

/** The kinds of trips that an owner can have under way, after the row for all of them. */
export const activeTripFilter: TickRow[] = [
  ['সকল ট্রিপ', 'all'],
  ['সাধারন ট্রিপ', 'marketplace'],
  ['কর্পোরেট ট্রিপ', 'brokerage'],
  ['ভেন্ডর ট্রিপ', 'vendor'],
  ['শিফটিং ট্রিপ', 'house_shifting'],
  ['নিজের কোম্পানির ট্রিপ', 'fleet'],
].map(([company_name, company_common_name], company_id) => ({
  company_id,
  company_name,
  company_common_name,
  checked: company_id === 0,
  trips: 0,
}));

const labelOf = ([all, ...kinds]: TickRow[], chosen: TickRow[]) => {
  if (chosen.length === kinds.length) return all.company_name;
  return chosen.length > 1
    ? `${localDigits(String(chosen.length))} টি ট্রিপ`
    : chosen[0].company_name;
};

interface ActiveTripTypeFilterProps {
  companyList: TickRow[];
  onChange: (companyList: TickRow[]) => void;
  getFilteredCompany: (chosen: TickRow[], label?: string) => void;
  resetFilter: () => void;
}

/** Narrows the list of active trips to some kinds; what is ticked stays ticked in the list's rows. */
export const ActiveTripTypeFilter = ({
  companyList,
  onChange,
  getFilteredCompany,
  resetFilter,
}: ActiveTripTypeFilterProps) => {
  const onPressFilter = () => {
    FB_EVENT('Successfully configuring filter for corporate trips');
    const chosen = chosenRows(companyList);
    if (chosen.length) getFilteredCompany(chosen, labelOf(companyList, chosen));
    else warnOfEmptyChoice();
  };
  return (
    <TickFilter
      rows={companyList}
      onPressRow={(row) => onChange(tapRow(companyList, row))}
      hideCommonName
      resetFilter={resetFilter}
      onPressFilter={onPressFilter}
    />
  );
};
