/*
 * Reads the license properties and shows the contact texts when the continuous widget is enabled,
 * else the ticket form builder. The ticket branch passes its own type selector as header, while
 * ContactFormTab renders one itself.
 */
import { FormType } from "@/services/configuration/forms/forms.types";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { isContinuousWidgetEnabledIn } from "@/services/configuration/properties/use-is-continuous-widget-enabled";
import { FormBaseline } from "../FormScreen";
import { SurveyFormTab } from "../survey/SurveyFormTab";
import { ContactFormTab } from "./ContactFormTab";
import { OfflineTypeSelector } from "./OfflineTypeSelector";

/** Which of the two editors shows follows the workspace's messaging mode. */
export default function OfflineForm() {
  const license = licensePropertiesQuery.useQuery({});
  // The condition below is evaluated on each render, also before the license has arrived, so the
  // check has to accept undefined data.
  return (
    <FormBaseline queries={[license]} withHeader>
      {isContinuousWidgetEnabledIn(license.data) ? (
        <ContactFormTab />
      ) : (
        <SurveyFormTab
          formType={FormType.Offline}
          header={<OfflineTypeSelector selected="ticket" />}
          description="Let customers leave a message when nobody is available. Each message becomes a ticket."
        />
      )}
    </FormBaseline>
  );
}
