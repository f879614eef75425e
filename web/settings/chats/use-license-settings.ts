import { useSuspenseQuery } from "@tanstack/react-query";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { useUpdateLicenseProperties } from "@/services/configuration/properties/properties.update-license";

type Settings = Record<string, string | number | boolean>;

/** The workspace's settings in one namespace. No push reports a change, so they are read again on entry. */
export function useLicenseSettings(namespace: "core" | "chats") {
  const { data } = useSuspenseQuery({ ...licensePropertiesQuery.getOptions({ namespace }), staleTime: 0 });
  const { mutateAsync } = useUpdateLicenseProperties();
  return {
    settings: data[namespace] ?? {},
    save: (edited: Settings, opened: Settings) =>
      mutateAsync({ update: { properties: { [namespace]: edited } }, opened: { [namespace]: opened } }),
  };
}
