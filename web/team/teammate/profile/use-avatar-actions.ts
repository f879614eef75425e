/*
 * Lets a profile picture be picked from a gallery, uploaded as a file or removed. The three
 * handlers share one settings mutation, and with it one pending flag and one pair of toasts. The
 * account and organization ids are bound once, so a handler supplies only its update and what
 * follows it.
 */
import type { AvatarUploadRequest } from "@/design-system/avatar-upload/avatar-upload.types";
import { showToast } from "@/design-system/toast/toasts";
import { noop } from "@/foundation/async/noop";
import { getErrorMessage } from "@/foundation/http/api-error";
import { type AvatarUpdate, useUpdateOrganizationSettings } from "@/services/accounts/account-settings";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { useAdminStore } from "@/stores/admin";

export function useAvatarActions(accountId: string) {
  const organizationId = organizationQuery.useSuspenseQuery().data.organization_id;
  const closeModal = useAdminStore((store) => store.closeModal);
  const { mutate, mutateAsync, isPending } = useUpdateOrganizationSettings({
    onSuccess: () => void showToast({ kind: "success", content: "Profile picture saved" }),
    onError: () => void showToast({ kind: "error", content: "Profile picture couldn't be saved" }),
  });
  const toVariables = (update: AvatarUpdate) => ({ accountId, organizationId, update });

  return {
    isUpdatingSettings: isPending,
    // The modal closes whether the save works or fails, while the caller's `onSuccess` runs only
    // after a success.
    handleAvatarUpdateFromGallery: ({ avatarUrl, onSuccess }: { avatarUrl: string; onSuccess: () => void }) =>
      mutate(toVariables({ avatar_url: avatarUrl }), { onSuccess, onSettled: closeModal }),
    /** Never rejects: the toast reports a failure. */
    handleAvatarRemove: () => mutateAsync(toVariables({ avatar_url: null })).catch(noop),
    // Unlike a choice from the gallery, a failed upload leaves the modal open, and the caller gets
    // a message to show there.
    handleAvatarUpload: ({ file, onSuccess, onError }: AvatarUploadRequest) =>
      mutate(toVariables({ avatar: file }), {
        onSuccess() {
          closeModal();
          onSuccess();
        },
        onError: (error) => onError(getErrorMessage(error, "Upload failed")),
      }),
  };
}
