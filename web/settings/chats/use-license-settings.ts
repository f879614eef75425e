import { useSuspenseQuery } from "@tanstack/react-query";
import { pickChanges } from "@/foundation/changes/apply-changes";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { useUpdateLicenseProperties } from "@/services/configuration/properties/properties.update-license";

/** The workspace's settings in one namespace. No push reports a change, so they are read again on entry. */
export function useLicenseSettings(namespace: "core" | "chats") {
  const { data } = useSuspenseQuery({ ...licensePropertiesQuery.getOptions({ namespace }), staleTime: 0 });
  const { mutateAsync } = useUpdateLicenseProperties();
  const settings = data[namespace] ?? {};
  return {
    settings,
    save: (values: Record<string, string | number>) =>
      mutateAsync({ update: { properties: { [namespace]: pickChanges<Record<string, unknown>>(settings, values) } } }),
  };
}
