/*
 * Presents one organization setting as a permission that can be read, set and toggled. The value
 * is inverted once on reading and once on writing, so components deal only with "allowed". Both
 * setters go through the same guard and mutation.
 */
import { useOrganizationSettingValue } from "./organization-settings.get";
import { OrganizationSettingKey } from "./organization-settings.instance";
import { useUpdateOrganizationSetting } from "./organization-settings.update";

const keyId = OrganizationSettingKey.BAN_CUSTOMERS_BY_MEMBERS_FORBIDDEN;

interface Callbacks {
  onMutationError?: () => void;
  onMutationSuccess?: (wasAllowed: boolean, isAllowed: boolean) => void;
}

/** Whether members may ban customers. The stored value says the opposite, so that a missing one allows it. */
export function useMembersCanBanCustomersSetting({ onMutationError, onMutationSuccess }: Callbacks = {}) {
  const { data, isLoading, isFetched, isLoadingError } = useOrganizationSettingValue(keyId, { staleTime: 0 });
  const { mutate, isPending } = useUpdateOrganizationSetting();
  // Only a stored `true` forbids banning. This is also true while loading or after a failed read,
  // so `isLoading` and `isQueryError` are needed to tell a default from an actual answer.
  const isEnabled = data !== true;

  function setEnabled(isAllowed: boolean): void {
    // Calls are dropped while a write is running or before the first read has ended, when a toggle
    // would invert the default and not the stored value.
    if (isPending || !isFetched) return;
    mutate(
      { keyId, value: !isAllowed },
      { onSuccess: () => onMutationSuccess?.(isEnabled, isAllowed), onError: () => onMutationError?.() },
    );
  }

  const toggle = () => setEnabled(!isEnabled);
  return { isEnabled, isLoading, isMutating: isPending, isQueryError: isLoadingError, setEnabled, toggle };
}
