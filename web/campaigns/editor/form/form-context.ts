import { createContext, use } from "react";
import type { CampaignEditorForm } from "./editor-form";
import type { FormErrors } from "./editor-schema";

/** A function gets the values as they are by then, which matters after an upload. */
export type FormChange = Partial<CampaignEditorForm> | ((values: CampaignEditorForm) => Partial<CampaignEditorForm>);

interface CampaignForm {
  values: CampaignEditorForm;
  /** Checks span several fields, so the whole form is validated on every change. */
  errors: FormErrors;
  /** The user has tried to publish, so incomplete conditions count as errors. */
  isSubmitted: boolean;
  change: (change: FormChange) => void;
}

export const CampaignFormContext = createContext<CampaignForm | null>(null);

export function useCampaignForm(): CampaignForm {
  const form = use(CampaignFormContext);
  if (!form) throw new Error("useCampaignForm must be used inside CampaignEditor");
  return form;
}
