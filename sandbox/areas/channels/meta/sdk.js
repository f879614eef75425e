// A mock of Meta's SDK. The sandbox has one Facebook user, whose session it keeps itself.
(() => {
  // `document.currentScript` is set only while the script itself runs, so it has to be read here
  // and not in a later callback.
  const { origin } = new URL(document.currentScript.src);
  const tokens = new Map();
  let appId;

  // Gives undefined when the network fails or the answer isn't JSON. An HTTP error with a JSON
  // body comes back like any other answer.
  async function request(path, token) {
    try {
      const headers = token ? { Authorization: `Bearer ${token}` } : {};
      return await (await fetch(`${origin}/services/meta${path}`, { headers })).json();
    } catch {
      return undefined;
    }
  }

  function remember(id, response) {
    // Covers a cancelled login, a failed request and an error body, none of which has a `status`.
    // The token kept from before is left alone.
    if (!response?.status) return { status: "unknown", authResponse: null };
    tokens.set(id, response.authResponse?.accessToken);
    return response;
  }

  window.FB = {
    init(options) {
      appId = options.appId;
    },
    async getLoginStatus(callback) {
      // Holds on to the id, since `init` may set another before the answer arrives.
      const id = appId;
      callback(remember(id, await request(`/login-status?${new URLSearchParams({ app_id: id })}`)));
    },
    login(callback, params) {
      const id = appId;
      const query = new URLSearchParams({ app_id: id, origin: location.origin });
      const dialog = params.config_id ? "sign-up" : "login";
      const popup = window.open(`${origin}/outside/meta/${dialog}?${query}`, "_blank", "popup,width=520,height=640");
      // Notices a popup that was blocked or that the user closed, neither of which sends a
      // message, and finishes without a response.
      const timer = setInterval(() => (!popup || popup.closed) && finish(), 250);

      function onMessage({ source, data }) {
        if (source === popup && data?.type === "login") finish(data.response);
      }

      // Stops both the timer and the listener before calling back, so that the callback runs once.
      function finish(response) {
        clearInterval(timer);
        window.removeEventListener("message", onMessage);
        popup?.close();
        callback(remember(id, response));
      }

      window.addEventListener("message", onMessage);
    },
    async api(path, { access_token = tokens.get(appId), ...params }, callback) {
      callback(await request(`${path}?${new URLSearchParams(params)}`, access_token));
    },
  };
})();
