/*
 * Keeps track of which avatar dialog is open and runs the saves behind them. A gallery choice and
 * the reset patch the agent, while a file goes through the upload. A failed save shows an error
 * toast and leaves its dialog open; a successful one closes it, then shows a toast and reports the
 * change to analytics. Either mutation in flight marks the dialogs as busy.
 */
import { useState } from "react";
import type { AvatarUploadRequest } from "@/design-system/avatar-upload/avatar-upload.types";
import { showToast } from "@/design-system/toast/toasts";
import { usePatchAiAgent } from "@/services/ai-agents/agents/agents.patch";
import { useUploadAiAgentAvatar } from "@/services/ai-agents/agents/agents.upload-avatar";
import { track } from "@/services/analytics/analytics.instance";

export type AvatarModal = "ai-avatar" | "upload" | "gallery" | "remove";

function reportSaved(action: "changed" | "uploaded" | "ai-generated" | "removed"): void {
  const content = action === "removed" ? "Profile picture was reset to default." : "Profile picture saved";
  showToast({ kind: "success", content });
  track().aiAgentAvatarChanged({ ai_agent_avatar_action: action });
}

const reportFailure = (content = "Couldn't save profile picture.") => void showToast({ kind: "error", content });

/** The dialogs that change an agent's image, of which one is open at most, and their saves. */
export function useAiAgentAvatarSettings(agentId: string) {
  const [currentModal, setCurrentModal] = useState<AvatarModal | null>(null);
  const patch = usePatchAiAgent();
  const upload = useUploadAiAgentAvatar();
  const closeModal = () => setCurrentModal(null);

  return {
    currentModal,
    isUpdatingSettings: patch.isPending || upload.isPending,
    openModal: setCurrentModal,
    closeModal,
    async handleAvatarUpdateFromGallery({ avatarUrl, onSuccess }: { avatarUrl: string; onSuccess: () => void }) {
      try {
        await patch.mutateAsync({ data: { id: agentId, avatar: avatarUrl } });
      } catch {
        return reportFailure();
      }
      // The gallery's own callback runs while its dialog is still mounted.
      onSuccess();
      closeModal();
      reportSaved("changed");
    },
    async handleAvatarUpload(
      { file, onError }: Pick<AvatarUploadRequest, "file" | "onError">,
      action: "uploaded" | "ai-generated" = "uploaded",
    ) {
      try {
        await upload.mutateAsync({ id: agentId, file });
      } catch {
        // Lets the dialog react to the failure. The promise itself resolves, so a caller can't
        // tell failure from success by awaiting it.
        onError();
        return reportFailure();
      }
      closeModal();
      reportSaved(action);
    },
    /** Rejects after it has reported the failure. */
    async handleAvatarRemove() {
      try {
        // Null clears the agent's own picture, which brings back the default one.
        await patch.mutateAsync({ data: { id: agentId, avatar: null } });
      } catch (error) {
        reportFailure("Couldn't reset profile picture.");
        // Passes the failure on to the confirm dialog and skips the closing below.
        throw error;
      }
      closeModal();
      reportSaved("removed");
    },
  };
}
