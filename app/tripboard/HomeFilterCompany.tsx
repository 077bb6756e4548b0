import { type CompanyChoice, chosenCompanies, type TickRow } from './companyFilter';
import { TickFilter } from './TickFilter';

interface Props {
  companyList: TickRow[];
  onChange: (companyList: TickRow[]) => void;
  getFilteredCompany: (choice: CompanyChoice, label: string) => void;
  resetFilter: () => void;
}

export const HomeFilterCompany = ({ companyList, getFilteredCompany, ...filter }: Props) => (
  <TickFilter
    {...filter}
    rows={companyList}
    onFilter={() => {
      const chosen = chosenCompanies(companyList);
      if (chosen) getFilteredCompany(chosen.choice, chosen.label);
      return !!chosen;
    }}
  />
);
