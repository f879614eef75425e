/*
 * Sends each visit to this route on to the playbook.
 */
import { redirect } from "react-router";
import { PLAYBOOK } from "@/foundation/paths/location-name";

export const loader = () => redirect(PLAYBOOK);
