/*
 * Renders the get-started configuration as a list of steps labelled "Steps".
 */
import { ChecklistStepList } from "../steps/ChecklistStepList";
import { getStartedChecklistConfig } from "./get-started-checklist";

export const GetStartedTab = () => <ChecklistStepList config={getStartedChecklistConfig} aria-label="Steps" />;
