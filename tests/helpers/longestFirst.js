const { default: Sequencer } = require('@jest/test-sequencer');

const isLong = ({ path }) => /tests.(integration|browser.road)/.test(path);

/** A fresh clone has yet to learn what takes long: everybody would wait for those tests at the end. */
module.exports = class extends Sequencer {
  sort(tests) {
    return super.sort(tests).sort((a, b) => Number(isLong(b)) - Number(isLong(a)));
  }
};
