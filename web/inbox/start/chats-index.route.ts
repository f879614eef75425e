/*
 * Redirects to all chats in the loader, keeping the query string.
 */
import { type LoaderFunctionArgs, redirect } from "react-router";
import { ALL_CHATS_PATH } from "@/foundation/paths/chat-paths";

export const loader = ({ request }: LoaderFunctionArgs) => redirect(ALL_CHATS_PATH + new URL(request.url).search);
