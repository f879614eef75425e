import { replace } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { hasSmartCampaigns } from "./campaign-paths";

const { campaignsSmart, campaignsAll } = AppPaths.customers;

export const clientLoader = () => replace(hasSmartCampaigns() ? campaignsSmart : campaignsAll);

export default () => null;
