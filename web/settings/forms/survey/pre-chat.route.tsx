/*
 * Opens the pre-chat form in the builder and adds the team's privacy notice to its preview. The
 * loader handles redirects and starts both requests early; the component then reads the notice
 * through the same query and leaves the survey to SurveyFormTab.
 */
import type { LoaderFunctionArgs } from "react-router";
import { surveyQuery } from "@/services/configuration/forms/forms.get";
import { FormType } from "@/services/configuration/forms/forms.types";
import {
  getPrivacyNoticeNamespace,
  privacyNoticeRequest,
  readPrivacyNotice,
} from "@/services/configuration/forms/privacy-notice-property";
import { encodePrivacyNotice } from "@/services/configuration/forms/privacy-notice-text";
import { groupPropertiesQuery } from "@/services/configuration/properties/properties.list-groups";
import { GROUP_PARAM, getTeamSettingsRedirect, parseGroupParam } from "../group-search-param";
import { useFormsTeam } from "../use-forms-team";
import { SurveyFormTab } from "./SurveyFormTab";

export async function loader({ request }: LoaderFunctionArgs) {
  // Comes first, so that nothing is fetched for a page that is about to be left.
  const redirect = await getTeamSettingsRedirect(request);
  if (redirect) return redirect;
  // Can be undefined, in which case the prefetching is skipped and the components fetch for
  // themselves.
  const groupId = parseGroupParam(new URL(request.url).searchParams.get(GROUP_PARAM));
  if (groupId !== undefined && getPrivacyNoticeNamespace()) {
    // Neither request is awaited, so they run side by side and the navigation doesn't wait for
    // them.
    void groupPropertiesQuery.prefetch(privacyNoticeRequest(groupId));
    void surveyQuery.prefetch({ type: FormType.Prechat, groupId });
  }
  return null;
}

export default function PreChatForm() {
  // Without a namespace the query is disabled and data stays undefined, which readPrivacyNotice
  // below has to accept, as it does while loading.
  const enabled = getPrivacyNoticeNamespace() !== undefined;
  const { data } = groupPropertiesQuery.useQuery(privacyNoticeRequest(useFormsTeam()), { enabled });
  const { isEnabled, message } = readPrivacyNotice(data);
  return (
    <SurveyFormTab
      formType={FormType.Prechat}
      description="Ask customers who they are and what they need before a chat starts."
      privacyNotice={isEnabled ? encodePrivacyNotice(message) : ""}
    />
  );
}
