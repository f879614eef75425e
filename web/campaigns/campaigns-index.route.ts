/*
 * Redirects the campaigns index to the smart campaigns or to the full list, by flag.
 */
import { redirect } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { hasSmartCampaigns } from "./campaign-paths";

const { campaignsSmart, campaignsAll } = AppPaths.customers;

export const loader = () => redirect(hasSmartCampaigns() ? campaignsSmart : campaignsAll);
