import { useSearchParams } from "react-router";
import { PLAYBOOK } from "@/foundation/paths/location-name";
import { getSkillOrigin } from "@/foundation/paths/skill-origin";

/** The page that a skill was opened from, if the URL names an allowed one. */
export const useSkillOriginParam = (): string | null => getSkillOrigin(useSearchParams()[0]);

/** The page to return to from a skill. */
export const useSkillOrigin = (): string => useSkillOriginParam() ?? PLAYBOOK;
