/*
 * Sorts authored files by their first folder into resources, bundles and plain files, and turns
 * those of the first two kinds into entries. The constructor first gathers the folders that hold
 * files, since these decide where a bundle begins. A short-lived EntryReader then reads one file
 * and appends to its bundle and to the shared mistakes. Common folders are spread once all files
 * are read, and doubles are sought after that, so that a clash with a common entry is found too.
 */
#include "platform/content/packing/AuthoredContent.h"

#include <set>

#include "platform/content/bundles/BundleFile.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"
#include "platform/text/Format.h"

namespace Platform {
namespace {

constexpr std::string_view ResourcesFolder = "resources/";
constexpr std::string_view BundlesFolder = "bundles/";
/// The files of a folder with this name go into every bundle beside it.
constexpr std::string_view CommonFolder = "each";

/// Turns one file into the entries of a bundle.
class EntryReader {
 public:
  EntryReader(BundleContents& bundle, Mistakes& mistakes, const std::string& file, std::string_view pathInBundle)
      : _bundle(bundle), _mistakes(mistakes), _file("content/" + file), _extension(Path::Extension(pathInBundle)) {
    // The entry's path loses the extension: "menu/start.json" gives "menu/start". A
    // "menu/start.txt" beside it would get the same path and count as a double.
    _path = pathInBundle.substr(0, pathInBundle.size() - _extension.size());
  }

  // Makes a text asset of a file that is not JSON or has no "type". If the reader throws a
  // DocumentError, the file adds a mistake and no entry.
  void Read(std::string_view text, const DocumentReader& reader) {
    if (text.starts_with(Files::ByteOrderMark)) text.remove_prefix(Files::ByteOrderMark.size());
    if (_extension != ".json") return AddText(text);
    try {
      Document body = reader(text);
      if (!body.Find("type")) return AddText(text);
      const Document *list = body.Find("assets"), *each = body.Find("each");
      // A list file holds "type", "assets" and perhaps "each", and nothing more. With any further
      // member the whole file is one asset that happens to have a field named "assets".
      if (list && body.Items.size() == (each ? 3 : 2)) {
        return AddList(*list, *body.Find("type"), each ? each->Items : std::vector<Document>());
      }
      Add(_path, std::move(body));
    } catch (const DocumentError& error) {
      Report(error.Line, error.what());
    }
  }

 private:
  void AddText(std::string_view text) {
    Document body{.Line = 1};
    body.Add("type", Document::OfText("Platform.TextAsset")).Add("Text", Document::OfText(std::string(text)));
    Add(_path, std::move(body));
  }

  /// `commonFields` are for the assets that name no type of their own.
  void AddList(const Document& list, const Document& commonType, const std::vector<Document>& commonFields) {
    if (!list.IsList()) return Report(list.Line, "\"assets\" must be a list");
    for (const Document& item : list.Items) {
      const std::string_view name = item.IsText() ? item.Text : item.TextOf("name");
      if (name.empty() || name.find('/') != name.npos) {
        Report(item.Line, "each of the \"assets\" needs a name, without \"/\"");
        continue;
      }
      Document body{.Line = item.Line};
      if (!item.Find("type")) {
        body.Add("type", commonType);
        for (const Document& field : commonFields) {
          // A field that the item writes itself wins over the common one.
          if (!item.Find(field.Key)) body.Add(field.Key, field);
        }
      }
      for (const Document& member : item.Items) {
        if (member.Key != "name") body.Add(member.Key, member);
      }
      // The file's own name drops out: "sword" listed in "items/all.json" becomes "items/sword".
      Add(Path::Join(Path::Parent(_path), name), std::move(body));
    }
  }

  void Add(std::string path, Document body) { _bundle.Entries.push_back({std::move(path), _file, std::move(body)}); }
  void Report(int line, std::string message) { _mistakes.push_back({_file, line, std::move(message)}); }

  BundleContents& _bundle;
  Mistakes& _mistakes;
  std::string _file;
  std::string _extension;
  std::string _path;
};

/// The first folder on the way to `file` that holds a file of its own.
std::string BundleFolderOf(const std::string& file, const std::set<std::string>& foldersWithFiles) {
  // For "bundles/ui/menu/a.json", when no file lies directly in "bundles/ui", the search goes on
  // to "bundles/ui/menu". A file's own folder is in the set, so the result is empty only for files
  // directly in "bundles/".
  std::size_t end = file.find('/', BundlesFolder.size());
  while (end != file.npos && !foldersWithFiles.contains(file.substr(0, end))) end = file.find('/', end + 1);
  return end == file.npos ? "" : file.substr(0, end);
}

// Adds the entries of "ui/each" to "ui/menu" and to other bundles directly below "ui", but not to
// "ui/menu/deep". The common ones are erased last, because the loop still reads them.
void SpreadCommonFolders(std::map<std::string, BundleContents>& bundles) {
  const auto isCommon = [](const auto& bundle) { return Path::Name(bundle.first) == CommonFolder; };
  for (const auto& common : bundles) {
    if (!isCommon(common)) continue;
    for (auto& bundle : bundles) {
      if (isCommon(bundle) || Path::Parent(bundle.first) != Path::Parent(common.first)) continue;
      std::vector<ContentEntry>& entries = bundle.second.Entries;
      entries.insert(entries.end(), common.second.Entries.begin(), common.second.Entries.end());
    }
  }
  std::erase_if(bundles, isCommon);
}

void ReportDoubles(const BundleContents& bundle, Mistakes& mistakes) {
  // The keys and pointers refer into the bundle's entries, which must not change meanwhile. The
  // later entry gets the mistake, which names the file of the first.
  std::map<std::string_view, const ContentEntry*> seen;
  for (const ContentEntry& entry : bundle.Entries) {
    const auto [first, isNew] = seen.emplace(entry.Path, &entry);
    if (isNew) continue;
    mistakes.push_back(
        {entry.File, entry.Body.Line, Format("\"{0}\" is also in {1}", entry.Path, first->second->File)});
  }
}

}  // namespace

AuthoredFiles ReadAuthoredFiles(const std::string& folder) {
  AuthoredFiles files;
  const std::string root = Path::Full(folder);
  for (const std::string& file : Folders::ListFiles(root, "*", SearchDepth::AllBelow)) {
    // Cuts off the root and the slash behind it. Files whose names begin with a dot are left out,
    // and so Package::WriteTo does not delete them either.
    if (!Path::Name(file).starts_with('.')) files[file.substr(root.size() + 1)] = Files::ReadBytes(file);
  }
  return files;
}

AuthoredContent::AuthoredContent(const AuthoredFiles& files, const DocumentReader& reader) {
  std::set<std::string> foldersWithFiles;
  for (const auto& [file, text] : files) foldersWithFiles.insert(Path::Parent(file));

  for (const auto& [file, text] : files) {
    if (file.starts_with(ResourcesFolder)) {
      EntryReader(Resources, Mistakes, file, file.substr(ResourcesFolder.size())).Read(text, reader);
    } else if (!file.starts_with(BundlesFolder)) {
      PlainFiles[file] = text;
    } else if (const std::string folder = BundleFolderOf(file, foldersWithFiles); folder.empty()) {
      Mistakes.push_back({"content/" + file, 1, "this file lies in no bundle's folder"});
    } else if (const std::string name = folder.substr(BundlesFolder.size()); name == BundleFile::ManifestBundle) {
      // Package writes the manifest to the path that a bundle of this name would have, and would
      // replace the bundle.
      Mistakes.push_back({"content/" + file, 1, Format("the bundle name \"{0}\" is the manifest's", name)});
    } else {
      Bundles[name].Name = name;
      EntryReader(Bundles[name], Mistakes, file, file.substr(folder.size() + 1)).Read(text, reader);
    }
  }

  SpreadCommonFolders(Bundles);
  ReportDoubles(Resources, Mistakes);
  for (const auto& [name, bundle] : Bundles) ReportDoubles(bundle, Mistakes);
}

}  // namespace Platform
