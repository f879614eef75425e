/*
 * Keeps the open skill dialog in the URL rather than in component state. Reading and opening pass
 * the same permission check, so an id typed into the address opens nothing that a button could
 * not.
 */
import { useSearchParams } from "react-router";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { isSkillModal, SKILL_MODAL_PARAM, SKILL_WEBSITE_PARAM, type SkillModal } from "./skill-modals";

interface SkillModalOptions {
  canOpen: boolean;
  hasAccessToZideVazOnly: boolean;
}

/** The open settings dialog, which the URL names. */
export function useSkillModalParam({ canOpen, hasAccessToZideVazOnly }: SkillModalOptions) {
  const id = useSearchParams()[0].get(SKILL_MODAL_PARAM);
  const writeSearchParams = useSearchParamsWriter();
  const isAllowed = (modal: SkillModal) =>
    canOpen && (modal !== AiAgentSkillSlug.GetOrderStatus || hasAccessToZideVazOnly);
  return {
    currentModal: isSkillModal(id) && isAllowed(id) ? id : null,
    openModal: (modal: SkillModal) => void (isAllowed(modal) && writeSearchParams({ [SKILL_MODAL_PARAM]: modal })),
    // The website selection goes with the dialog, so the next one doesn't start from it.
    closeModal: () => writeSearchParams({ [SKILL_MODAL_PARAM]: null, [SKILL_WEBSITE_PARAM]: null }),
  };
}
