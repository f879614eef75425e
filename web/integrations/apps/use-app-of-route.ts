import { useParams } from "react-router";
import { useGetInstalledAppBySlug } from "@/services/applications/use-installed-apps";

/** The installed application that the page's path names. */
export function useAppOfRoute() {
  const { slug } = useParams();
  return useGetInstalledAppBySlug(slug, { withSideNavFilter: true });
}
