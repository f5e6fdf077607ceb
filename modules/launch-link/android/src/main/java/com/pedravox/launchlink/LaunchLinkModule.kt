package com.pedravox.launchlink

import android.content.Intent
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** The activity's intent holds the newest link until it was followed: `scripts/keepNewestLink.ts`. */
class LaunchLinkModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("LaunchLink")

    AsyncFunction("forget") { link: String ->
      val activity = appContext.currentActivity
      // A newer one may have come.
      if (activity?.intent?.dataString == link) activity.intent = Intent(Intent.ACTION_MAIN)
    }.runOnQueue(Queues.MAIN)
  }
}
