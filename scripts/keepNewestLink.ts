import { CodeGenerator, withMainActivity, type ConfigPlugin } from 'expo/config-plugins';

/**
 * An ended activity comes back with the intent that first started it, one from the list of recent apps with its last.
 * Only a link that was saved has not been followed yet.
 */
const START = `    val isFromHistory = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) {
      val link = savedInstanceState?.getString("link")?.let { android.net.Uri.parse(it) }
      setIntent(android.content.Intent(android.content.Intent.ACTION_VIEW, link))
    }`;

/** The launcher also brings an intent, without a link. */
const LATER = `  override fun onNewIntent(intent: android.content.Intent) {
    if (intent.data != null) setIntent(intent)
    super.onNewIntent(intent)
  }

  override fun onSaveInstanceState(outState: Bundle) {
    super.onSaveInstanceState(outState)
    outState.putString("link", intent.dataString)
  }
`;

/** The activity's intent holds the newest link, however it came, until `modules/launch-link` takes it away. */
const keepNewestLink: ConfigPlugin = (config) =>
  withMainActivity(config, (activity) => {
    const addBelow = (anchor: RegExp, tag: string, newSrc: string) => {
      const src = activity.modResults.contents;
      const part = { src, newSrc, tag, anchor, offset: 1, comment: '  //' };
      activity.modResults.contents = CodeGenerator.mergeContents(part).contents;
    };
    addBelow(/^class MainActivity/, 'later-links', LATER);
    addBelow(/override fun onCreate/, 'first-link', START);
    return activity;
  });

export default keepNewestLink;
