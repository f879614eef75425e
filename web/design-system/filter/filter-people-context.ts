import { createContext, useContext } from "react";

export interface FilterTeam {
  id: number | string;
  name: string;
}

export interface FilterTeammate {
  id: string;
  name: string;
  /** The URL of the image. */
  avatar?: string;
}

interface FilterPeople {
  /** Absent while they load. */
  teams?: readonly FilterTeam[];
  teammates?: readonly FilterTeammate[];
}

/** The teams and teammates that filters offer. */
export const FilterPeopleContext = createContext<FilterPeople>({});

export const useFilterPeople = () => useContext(FilterPeopleContext);
