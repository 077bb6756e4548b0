Object.assign(process.env, require('../../settings.local').localSettings);
