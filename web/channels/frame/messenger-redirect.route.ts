import { type LoaderFunctionArgs, replace } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

const MessengerRedirectLoader = ({ request }: LoaderFunctionArgs) =>
  replace(`${SettingsPaths.CHANNEL("messenger")}${new URL(request.url).search}`);

export const loader = MessengerRedirectLoader;
