import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { type CompanyChoice, chosenCompanies } from './companyFilter';
import { TickFilter, warnOfEmptyChoice } from './TickFilter';
import { type TickRow, tapRow } from './tickRows';

interface Props {
  companyList: TickRow[];
  onChange: (companyList: TickRow[]) => void;
  getFilteredCompany: (choice: CompanyChoice, label: string) => void;
  resetFilter: () => void;
}

/** Narrows a list to the trips of some companies; what is ticked stays ticked in the list's rows. */
export const HomeFilterCompany = ({
  companyList,
  onChange,
  getFilteredCompany,
  resetFilter,
}: Props) => {
  const onPressFilter = () => {
    FB_EVENT('Successfully configuring filter for corporate trips');
    const chosen = chosenCompanies(companyList);
    if (chosen) getFilteredCompany(chosen.choice, chosen.label);
    else warnOfEmptyChoice();
  };
  return (
    <TickFilter
      rows={companyList}
      onPressRow={(row) => onChange(tapRow(companyList, row))}
      resetFilter={resetFilter}
      onPressFilter={onPressFilter}
    />
  );
};
