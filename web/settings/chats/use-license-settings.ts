import { useSuspenseQuery } from "@tanstack/react-query";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { useUpdateLicenseProperties } from "@/services/configuration/properties/properties.update-license";

/** The workspace's settings in one namespace, read again on entry, since a form sends all of its values. */
export function useLicenseSettings(namespace: "core" | "chats") {
  const { data } = useSuspenseQuery({ ...licensePropertiesQuery.getOptions({ namespace }), staleTime: 0 });
  const { mutateAsync } = useUpdateLicenseProperties();
  return {
    settings: data[namespace] ?? {},
    save: (values: Record<string, string | number>) => mutateAsync({ update: { properties: { [namespace]: values } } }),
  };
}
