// The build replaces only this exact expression; destructuring `import.meta` would leave it undefined.
const env = import.meta.env;

/** Addresses and keys, read from environment variables at build time. All but the local server's are empty unless set. */
export const deployment = {
  platformUrl: {
    main: String(env.VITE_PLATFORM_URL ?? ''),
    test: String(env.VITE_PLATFORM_TEST_URL ?? ''),
    localtest: String(env.VITE_PLATFORM_LOCAL_URL ?? 'http://localhost:8180'),
  },
  partnerUrl: String(env.VITE_PARTNER_URL ?? ''),
  partnerClientKey: String(env.VITE_PARTNER_CLIENT_KEY ?? ''),
  attributionToken: String(env.VITE_ATTRIBUTION_TOKEN ?? ''),
  analyticsAppId: String(env.VITE_ANALYTICS_APP_ID ?? ''),
  analyticsUrl: String(env.VITE_ANALYTICS_URL ?? ''),
};
