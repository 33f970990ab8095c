/** What the environment decides about the demonstration backend. */
export interface Settings {
  host: string;
  port: number;
  /** The password of the demonstration users. */
  password: string;
  /** Whether it was chosen for this demonstration; the company's identity provider asks for it then, too. */
  isPasswordOwn: boolean;
  /** The code with which they recover an account, and with which new people sign up. */
  code: string;
  /** The branch's feature flags. */
  flags: string[];
  /** How many posts the news hold; more than were written are made by repeating them with older dates. */
  posts: number;
  /** Whether `/demo/switches` answers. */
  switches: boolean;
}

/**
 * Beside the client's own flags there are "onboarding", with which the server describes the sign-in page, "forced_sso",
 * with which people sign in with their company account alone, "public_area", with which they read without signing in,
 * and "separate_chat", with which the company has a chat of its own.
 */
const flagsOn = [
  'ostrelan_news_feed',
  'preview_signin_rework',
  'preview_channel_subscriptions',
  'session_header',
  'preview_external_script_widget',
  'third_party_widgets',
  'third_party_widgets_mobile',
  'notification_center',
  'launchpad',
  'preview_client_toolbar',
  'ostrelan_reach_visualization',
  'ostrelan_news_import_poc',
  'content_translation',
  'ostrelan_post_fields',
  'on_page_search',
  'intranet_content_widgets',
  'navigation_widget',
  'create_post_widget',
  'preview_audio_viewer',
  'preview_pdf_viewer',
  'new_employee_dir',
];

/** Reads the settings; `DEMO_FLAGS=launchpad,-session_header` switches one flag on and another off. */
export function readSettings(env: NodeJS.ProcessEnv = process.env): Settings {
  const changes = (env.DEMO_FLAGS ?? '').split(',').map((flag) => flag.trim());
  const off = changes.filter((flag) => flag.startsWith('-')).map((flag) => flag.slice(1));
  const on = changes.filter((flag) => flag && !flag.startsWith('-'));
  return {
    host: env.HOST || '127.0.0.1',
    port: Number(env.PORT || 4100),
    password: env.DEMO_PASSWORD || 'good-morning',
    isPasswordOwn: Boolean(env.DEMO_PASSWORD),
    code: env.DEMO_CODE || 'coffee-time',
    flags: [...new Set([...flagsOn, ...on])].filter((flag) => !off.includes(flag)),
    posts: Number(env.DEMO_POSTS || 60),
    switches: env.DEMO_SWITCHES === '1',
  };
}
